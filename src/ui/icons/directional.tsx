import { isRTL } from '@/ui/layout/direction';
import { KestovaIcon, type KestovaIconProps } from './KestovaIcon';

type DirectionalIconProps = Pick<KestovaIconProps, 'size' | 'color' | 'style'>;

export function ChevronBack({ size, color, style }: DirectionalIconProps) {
  return <KestovaIcon name={isRTL ? 'chevron-right' : 'chevron-left'} size={size} color={color} style={style} />;
}

export function ChevronForward({ size, color, style }: DirectionalIconProps) {
  return <KestovaIcon name={isRTL ? 'chevron-left' : 'chevron-right'} size={size} color={color} style={style} />;
}

export function ChevronsBack({ size, color, style }: DirectionalIconProps) {
  return (
    <KestovaIcon name={isRTL ? 'panel-right-close' : 'panel-left-close'} size={size} color={color} style={style} />
  );
}

export function ArrowBack({ size, color, style }: DirectionalIconProps) {
  return <KestovaIcon name={isRTL ? 'arrow-right' : 'arrow-left'} size={size} color={color} style={style} />;
}
