import { useNavigation } from '@react-navigation/native';
import { Text, View } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { useAuth } from '@/features/account/session/useAuth';
import { SettingsCard } from '@/features/account/settings/layout/SettingsCard';
import { SectionTitle, SettingsPage } from '@/features/account/settings/layout/SettingsPage';
import { SignOutIcon } from '@/features/account/settings/layout/SignOutIcon';
import { isDevelopmentResetAvailable } from '@/features/account/settings/menu/developmentReset';
import { DevelopmentResetCard } from '@/features/account/settings/menu/DevelopmentResetCard';
import {
  confirmSignOut,
  isStagingService,
  openContactEmail,
  openRateUs,
} from '@/features/account/settings/menu/menuActions';
import { device } from '@/platform/system/device';
import { API_URL } from '@/service/addresses';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

export function SettingsScreen() {
  const styles = useStyles();
  const translate = useTranslate();
  const navigation = useNavigation();
  const { signOut } = useAuth();

  return (
    <SettingsPage title={translate('Settings')}>
      <SettingsCard
        ph-label="settings.menu.account_item"
        firstItem
        icon="account"
        title={translate('Account')}
        subtitle={`${translate('Email')} & ${translate('Data Control')}`}
        onPress={() => navigation.navigate('Account')}
      />
      <SettingsCard
        ph-label="settings.menu.preferences_item"
        icon="preferences"
        title={translate('Preferences')}
        subtitle={translate('Theme & preferences')}
        onPress={() => navigation.navigate('Preferences')}
      />
      <SettingsCard
        ph-label="settings.menu.uploads_item"
        icon="uploads"
        title={translate('Uploads')}
        subtitle={translate('Manage your uploaded files')}
        onPress={() => navigation.navigate('Uploads')}
      />

      <SectionTitle>{translate('HELP & FEEDBACK')}</SectionTitle>
      <SettingsCard
        ph-label="settings.menu.contact_item"
        icon="contact"
        title={translate('Contact Us')}
        subtitle={translate('Report issues & suggestions')}
        onPress={openContactEmail}
      />
      <SettingsCard
        ph-label="settings.menu.rate_us_item"
        icon="pale-star"
        title={translate('Rate Us')}
        subtitle={translate('Help us by leaving a review')}
        onPress={() => void openRateUs()}
      />

      <SectionTitle>{translate('More')}</SectionTitle>
      <SettingsCard
        ph-label="settings.menu.socials_item"
        icon="people"
        title={translate('Socials')}
        subtitle={translate('Follow us on social media')}
        onPress={() => navigation.navigate('Socials')}
      />
      {isDevelopmentResetAvailable && <DevelopmentResetCard />}

      <View style={styles.footer}>
        {isStagingService(API_URL) && (
          <View style={styles.badge}>
            <View style={styles.dot} />
            <Text style={styles.badgeText}>{translate('STAGING')}</Text>
          </View>
        )}
        <Pressable
          ph-label="settings.menu.sign_out_button"
          onPress={() => confirmSignOut(signOut)}
          style={({ pressed }) => [styles.signOut, pressed && styles.pressed]}
        >
          <SignOutIcon size={ICON_SIZE.control} />
          <Text style={styles.signOutText}>{translate('Sign out')}</Text>
        </Pressable>
        <Text style={styles.version}>
          {translate('Version {appVersion}', { appVersion: device.appVersion ?? '1.0.0' })}
        </Text>
      </View>
    </SettingsPage>
  );
}

const useStyles = themedStyles((colors) => ({
  footer: { alignItems: 'center', gap: SPACE.md, marginTop: SPACE.md },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: SPACE.md,
    paddingVertical: SPACE.xs,
    borderRadius: RADIUS.pill,
    backgroundColor: colors.correctBackground,
  },
  dot: { width: 8, height: 8, borderRadius: RADIUS.pill, backgroundColor: colors.mint },
  badgeText: { fontSize: FONT_SIZE.caption, fontWeight: '700', letterSpacing: 0.6, color: colors.mintText },
  signOut: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACE.sm,
    paddingHorizontal: SPACE.xxl,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    borderColor: colors.border,
  },
  pressed: { backgroundColor: colors.lightPressed },
  signOutText: { flexShrink: 1, fontSize: FONT_SIZE.control, fontWeight: '600', color: colors.fg },
  version: { fontSize: FONT_SIZE.footnote, color: colors.fgMuted },
}));
