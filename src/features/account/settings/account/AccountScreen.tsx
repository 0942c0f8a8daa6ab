import { useNavigation } from '@react-navigation/native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useBroughtPhotos } from '@/core/navigation/useBroughtPhotos';
import { AccountCard } from '@/features/account/settings/account/AccountCard';
import { EmailCard } from '@/features/account/settings/account/EmailCard';
import { PasswordCard } from '@/features/account/settings/account/PasswordCard';
import { PhotoButton } from '@/features/account/settings/account/PhotoButton';
import { chooseProfilePhoto, commitUncropped } from '@/features/account/settings/account/profilePhoto';
import { ProviderCards } from '@/features/account/settings/account/ProviderCards';
import { useAccountDetails } from '@/features/account/settings/account/useAccountDetails';
import { SectionTitle, SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { useModalActions } from '@/ui/sheets/useModal';

const MAX_NAME_LENGTH = 80;

export function AccountScreen() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { showModal } = useModalActions();
  const account = useAccountDetails();
  useBroughtPhotos(([photo]) => photo && void commitUncropped(photo, account.commitPhoto));

  function handleNamePress() {
    showModal('textPrompt', {
      title: translate('Name'),
      placeholder: translate('Name'),
      initialValue: account.name,
      maxLength: MAX_NAME_LENGTH,
      confirmText: translate('Save Changes'),
      onConfirm: account.saveName,
    });
  }

  return (
    <SettingsPage title={translate('Account')} refresh={account.refresh}>
      <PhotoButton photo={account.photo} name={account.name} onPress={() => chooseProfilePhoto(account.commitPhoto)} />
      <AccountCard
        ph-label="settings.account.name_item"
        icon={<KestovaIcon name="account" size={ICON_SIZE.row} />}
        title={translate('Name')}
        subtitle={account.name}
        isLoading={!account.areFieldsLoaded}
        loadingWidth={120}
        onPress={handleNamePress}
      />
      <EmailCard email={account.email} isLoading={!account.areFieldsLoaded} />
      <AccountCard
        ph-label="settings.account.data_control_item"
        icon={<KestovaIcon name="data" size={ICON_SIZE.row} />}
        title={translate('Data Control')}
        subtitle={translate('Privacy & data management')}
        onPress={() => navigation.navigate('DataControl')}
      />

      <SectionTitle>{translate('Sign-in methods')}</SectionTitle>
      <ProviderCards linkedAccounts={account.linkedAccounts} refreshLinkedAccounts={account.refreshLinkedAccounts} />
      <PasswordCard linkedAccounts={account.linkedAccounts} />
    </SettingsPage>
  );
}
