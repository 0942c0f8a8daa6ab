import { initializeI18n } from '@/core/localisation/i18n';
import { translate } from '@/core/localisation/translate';
import { changeLanguage } from '@/features/account/settings/preferences/changeLanguage';
import { storage } from '@/platform/storage/storage';
import { fakeService } from '@/service/testing/fakeService';

const mockLoadCatalog = jest.fn<Promise<object>, []>();

jest.mock('@/service/api');
jest.mock('@/core/localisation/catalogs', () => ({ hasCatalog: () => true, loadCatalog: () => mockLoadCatalog() }));

test('picking the language in force asks for its catalog at once, if that was lost', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  fakeService.users.update.mockResolvedValue({ status: 'success' });
  mockLoadCatalog.mockRejectedValueOnce(new Error('Offline')).mockResolvedValue({ Back: 'Zurück' });
  await storage.set('kestova.locale', 'de');
  await initializeI18n();
  expect(translate('Back')).toBe('Back');

  await changeLanguage('de');
  expect(translate('Back')).toBe('Zurück');
});
