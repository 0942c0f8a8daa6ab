import { STORED_FILES_PATH } from '@/contract/rules/storedFiles';
import { buildSettings } from '@/platform/system/buildSettings';
import { serviceUrl } from '@/service/addresses';

/** Whether the service keeps a file at the address. Its other addresses might do something when they are loaded. */
export function isStoredFile(url: string): boolean {
  try {
    const storage = buildSettings.storageUrl ? `${buildSettings.storageUrl}/` : serviceUrl(STORED_FILES_PATH);
    return new URL(url).href.startsWith(new URL(storage).href);
  } catch {
    return false;
  }
}
