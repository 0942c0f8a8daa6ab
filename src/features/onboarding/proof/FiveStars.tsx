import { View } from 'react-native';
import { useTabletSize } from '@/features/onboarding/controls/useTabletSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';

export function FiveStars({ size }: { size: number }) {
  const s = useTabletSize();

  return (
    <View style={{ flexDirection: 'row', gap: s(2) }}>
      {Array.from({ length: 5 }, (_, index) => (
        <KestovaIcon key={index} name="gold-star" size={s(size)} />
      ))}
    </View>
  );
}
