import { useState } from 'react';
import { analyticsContext } from '@/contract/analyticsContext';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { AccountCard } from '@/features/account/settings/account/AccountCard';
import { isRefusal, linkAccount, unlinkAccount } from '@/features/account/settings/account/accountRequests';
import {
  findAccount,
  PROVIDERS,
  type LinkedAccount,
  type Provider,
  type ProviderId,
} from '@/features/account/settings/account/accountRules';
import { reportFailure } from '@/features/account/settings/reportFailure';
import { Picture } from '@/platform/media/Picture';
import { showAlert } from '@/platform/view/alert';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import { useIsDark } from '@/ui/theme/useTheme';
import googleLogo from '@assets/google-logo.png';

const LOGO_SIZE = 20;
const PROGRESS = { connect: msg('Connecting...'), disconnect: msg('Disconnecting...') };

type Props = { linkedAccounts: LinkedAccount[] | null; refreshLinkedAccounts: () => Promise<void> };

/** Google and Apple, each locked until it is known whether it is connected. */
export function ProviderCards(props: Props) {
  return PROVIDERS.map((provider) => <ProviderCard key={provider.id} provider={provider} {...props} />);
}

function ProviderCard({ provider, linkedAccounts, refreshLinkedAccounts }: Props & { provider: Provider }) {
  const translate = useTranslate();
  const [action, setAction] = useState<keyof typeof PROGRESS>();
  const account = findAccount(linkedAccounts, provider.id);

  async function linkProvider() {
    setAction('connect');
    try {
      if (await linkAccount(provider.id)) await refreshLinkedAccounts();
    } catch (error) {
      reportLinkFailure(error);
    }
    setAction(undefined);
  }

  async function unlinkProvider(linked: LinkedAccount) {
    setAction('disconnect');
    try {
      await unlinkAccount(linked);
      await refreshLinkedAccounts();
    } catch (error) {
      reportUnlinkFailure(error);
    }
    setAction(undefined);
  }

  function handleProviderPress() {
    if (!account) return void linkProvider();
    if (linkedAccounts?.length === 1) {
      return showAlert(translate('Sign-in methods'), translate('You need at least one way to sign in.'));
    }
    showAlert(
      translate('Disconnect {provider}?', { provider: provider.name }),
      translate("You'll no longer be able to sign in with {provider}.", { provider: provider.name }),
      [
        { text: translate('Cancel'), style: 'cancel' },
        { text: translate('Disconnect'), style: 'destructive', onPress: () => unlinkProvider(account) },
      ],
    );
  }

  return (
    <AccountCard
      ph-label="settings.account.sign_in_provider_item"
      {...analyticsContext({ provider: provider.id, connected: !!account })}
      icon={<ProviderLogo id={provider.id} />}
      title={provider.name}
      subtitle={translate(action ? PROGRESS[action] : account ? 'Connected' : 'Not connected')}
      isLoading={!linkedAccounts}
      onPress={linkedAccounts && !action ? handleProviderPress : undefined}
    />
  );
}

function ProviderLogo({ id }: { id: ProviderId }) {
  const isDark = useIsDark();
  if (id === 'apple') return <AppleIcon size={LOGO_SIZE} isLightMode={!isDark} />;
  return <Picture source={googleLogo} style={{ width: LOGO_SIZE, height: LOGO_SIZE }} />;
}

function reportLinkFailure(error: unknown) {
  reportFailure(error, {
    log: 'ERROR - linking account:',
    message: isRefusal(error, 'LINKING_FAILED', 'SOCIAL_ACCOUNT_ALREADY_LINKED')
      ? 'That account is already connected to a different Kestova account.'
      : "We couldn't connect that account. Please try again.",
  });
}

function reportUnlinkFailure(error: unknown) {
  reportFailure(error, {
    log: 'ERROR - unlinking account:',
    message: isRefusal(error, 'SESSION_NOT_FRESH')
      ? 'Please sign in again to disconnect a sign-in method.'
      : "We couldn't disconnect that account. Please try again.",
  });
}
