import { useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { getInitials } from '@/features/account/getInitials';
import { Portrait } from '@/features/account/Portrait';
import { useAuth } from '@/features/account/session/useAuth';
import { preferencesQuery } from '@/service/queries/profile';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

/** The signed-in user's photo, or their initials. The button around it has the name. */
export function ProfileAvatar({ borderColor }: { borderColor?: string }) {
  const styles = useStyles();
  const { user } = useAuth();
  const photo = usePhoto();

  return (
    <View aria-hidden style={[styles.frame, !!borderColor && { borderColor }]}>
      <Portrait photo={photo} testID="profile-photo" style={styles.disc}>
        <Text allowFontScaling={false} numberOfLines={1} ellipsizeMode="clip" style={styles.initials}>
          {getInitials(user?.name ?? '')}
        </Text>
      </Portrait>
    </View>
  );
}

/** The session's photo stands in until the profile has answered. A photo set elsewhere, by an upload, wins over both. */
function usePhoto() {
  const { user, profilePhoto, setProfilePhoto } = useAuth();
  const sessionPhoto = user?.photoUrl ?? null;

  // An avatar shows what is known: it asks only when nothing is.
  const { data: picture, isError } = useQuery({
    ...preferencesQuery,
    select: (profile) => profile.profilePicture || null,
    enabled: !!user,
    staleTime: Infinity,
    retry: false,
  });

  useEffect(() => {
    if (picture !== undefined) setProfilePhoto((shown) => (shown && shown !== sessionPhoto ? shown : picture));
    else if (isError) setProfilePhoto((shown) => shown ?? sessionPhoto);
  }, [picture, isError, sessionPhoto, setProfilePhoto]);

  return profilePhoto || (picture === undefined ? sessionPhoto : picture);
}

const useStyles = themedStyles((colors) => ({
  frame: { padding: SPACE.xxs, borderWidth: 2, borderRadius: RADIUS.pill, borderColor: colors.dark },
  disc: {
    width: 32,
    height: 32,
    borderRadius: RADIUS.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.light,
  },
  initials: { fontSize: FONT_SIZE.control, fontWeight: '700', color: colors.dark },
}));
