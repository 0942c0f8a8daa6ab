import { useId } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { keepTrying } from '@/core/keepTrying';
import { SvgDrawing } from '@/platform/view/SvgDrawing';
import { lazyCode } from '@/ui/loading/lazyCode';
import { useThemeColors } from '@/ui/theme/useTheme';
import { chooseDrawing, drawingArea, type Icon, type IconTone } from './iconFormat';
import type { IconName } from './iconMap';
import { ICON_SIZE } from './iconSize';
import { START_ICONS } from './startIcons';

export interface KestovaIconProps {
  name: IconName;
  size?: number;
  tone?: IconTone;
  /** The colour of line icons; the theme's text colour unless given. The other icons carry their own. */
  color?: string;
  /** Without a label the icon is decoration, hidden from assistive technology. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const useAllIcons = lazyCode(() => keepTrying(async () => (await import('./iconMap')).ICON_MAP));

export const preloadIcons = useAllIcons.preload;

export function KestovaIcon(props: KestovaIconProps) {
  const icon = START_ICONS.get(props.name);
  return icon ? <Drawing {...props} icon={icon} /> : <LaterIcon {...props} />;
}

/** Keeps the icon's place until its pack has come. */
function LaterIcon(props: KestovaIconProps) {
  const icons = useAllIcons();
  const { name, size = ICON_SIZE.control, style } = props;
  if (icons.status !== 'ready') return <View style={[{ width: size, height: size }, style]} />;

  const icon = icons.code.get(name);
  return icon && <Drawing {...props} icon={icon} />;
}

function Drawing({
  icon,
  size,
  tone = 'default',
  color,
  accessibilityLabel,
  style,
}: KestovaIconProps & { icon: Icon }) {
  const id = `sti${useId().replace(/[^\w-]/g, '')}`;
  const colors = useThemeColors();
  const width = size ?? ICON_SIZE.control;
  const [areaWidth, areaHeight] = drawingArea(icon.viewBox);
  return (
    <SvgDrawing
      nodes={chooseDrawing(icon.art, width, tone)}
      id={id}
      viewBox={`0 0 ${areaWidth} ${areaHeight}`}
      width={width}
      height={(width * areaHeight) / areaWidth}
      color={color ?? colors.fg}
      style={[styles.icon, style]}
      {...(accessibilityLabel ? { role: 'img', 'aria-label': accessibilityLabel } : { 'aria-hidden': true })}
    />
  );
}

export interface ThemedKestovaIconProps extends Omit<KestovaIconProps, 'name'> {
  light: IconName;
  dark: IconName;
}

export function ThemedKestovaIcon({ light, dark, ...props }: ThemedKestovaIconProps) {
  return <KestovaIcon name={useThemeColors().isDark ? dark : light} {...props} />;
}

const styles = StyleSheet.create({
  // In a browser an svg is no View: it would shrink in a tight row, and lie under positioned siblings.
  icon: { flexShrink: 0, position: 'relative' },
});
