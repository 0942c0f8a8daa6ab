import { TextLink } from '@/features/account/signIn/controls';
import { useSignInStyles } from '@/features/account/signIn/signInStyles';
import { openInAppBrowser } from '@/platform/otherApps/inAppBrowser';
import { buildSettings } from '@/platform/system/buildSettings';
import { serviceUrl } from '@/service/addresses';

/** The local service sends no mail but shows it on a page. A build for any other service has no such link. */
export function MailboxLink() {
  const styles = useSignInStyles();
  if (!buildSettings.mailboxPath) return null;
  const url = serviceUrl(buildSettings.mailboxPath);

  function open() {
    openInAppBrowser(url).catch((error) => console.warn('WARN - Could not open the mailbox:', error));
  }

  return (
    <TextLink
      ph-label="auth.check_email.mailbox_link"
      role="link"
      label={url}
      onPress={open}
      style={styles.address}
      labelStyle={[styles.subtitle, styles.addressLabel]}
    />
  );
}
