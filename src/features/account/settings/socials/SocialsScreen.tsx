import { useTranslate } from '@/core/localisation/useTranslate';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { INSTAGRAM, TIKTOK, WEBSITE } from '@/features/account/settings/productAddresses';
import { openExternalUrl } from '@/features/account/settings/socials/openExternalUrl';
import { InstagramIcon } from '@/ui/brand/InstagramIcon';
import { TikTokIcon } from '@/ui/brand/TikTokIcon';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { useIsDark } from '@/ui/theme/useTheme';

export function SocialsScreen() {
  const translate = useTranslate();
  const isDark = useIsDark();

  return (
    <SettingsPage title={translate('Socials')}>
      <SettingsCard
        ph-label="settings.socials.website_item"
        firstItem
        icon="world-globe"
        title={translate('Website')}
        subtitle={WEBSITE.name}
        onPress={() => void openExternalUrl(WEBSITE.url)}
      />
      <SettingsCard
        ph-label="settings.socials.instagram_item"
        iconComponent={<InstagramIcon size={ICON_SIZE.control} />}
        title={translate('Instagram')}
        subtitle={INSTAGRAM.name}
        onPress={() => void openExternalUrl(INSTAGRAM.url)}
      />
      <SettingsCard
        ph-label="settings.socials.tiktok_item"
        iconComponent={<TikTokIcon size={ICON_SIZE.control} isLightMode={!isDark} />}
        title={translate('TikTok')}
        subtitle={TIKTOK.name}
        onPress={() => void openExternalUrl(TIKTOK.url)}
      />
    </SettingsPage>
  );
}
