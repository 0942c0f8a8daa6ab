import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { Header } from '@/ui/header/Header';
import type { ZubPoseName } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';

type Props = { pose: ZubPoseName; text: string; showBackButton: boolean; children: ReactNode };

/** A screen with nothing of its own to show: a header that leads on, and the mascot. */
export function MascotScreen({ pose, text, showBackButton, children }: Props) {
  const styles = useStyles();
  return (
    <>
      {showBackButton && <Header title="" showBackButton />}
      <View style={styles.body}>
        <ZubPose pose={pose} size={150} />
        <Text style={styles.text}>{text}</Text>
        {children}
      </View>
    </>
  );
}

const useStyles = themedStyles((colors) => ({
  body: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACE.lg,
    padding: SPACE.xxl,
    paddingBottom: 96,
  },
  text: { fontSize: FONT_SIZE.control, color: colors.fgMuted, textAlign: 'center' },
}));
