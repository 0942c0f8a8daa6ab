import { View } from 'react-native';
import { Picture } from '@/platform/media/Picture';
import determined from '@assets/zub/faces/zub-determined.webp';
import happy from '@assets/zub/faces/zub-happy.webp';
import proud from '@assets/zub/faces/zub-proud.webp';
import surprised from '@assets/zub/faces/zub-surprised.webp';
import thinking from '@assets/zub/faces/zub-thinking.webp';

const FACES = { determined, happy, proud, surprised, thinking };

export function ZubFace({ face, size }: { face: keyof typeof FACES; size: number }) {
  return (
    <View aria-hidden accessibilityIgnoresInvertColors>
      <Picture source={FACES[face]} contentFit="contain" style={{ width: size, height: size }} />
    </View>
  );
}
