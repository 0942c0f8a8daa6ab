import { useId, type ElementType, type ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { ClipPath, Defs, G, Path } from 'react-native-svg';
import { useThemeColors } from '@/ui/theme/useTheme';
import { chooseDrawing, drawingArea, withInstanceId, type IconNode, type IconTag, type IconTone } from './iconFormat';
import { ICON_MAP, type IconName } from './iconMap';
import { ICON_SIZE } from './iconSize';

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

const ELEMENTS: Record<IconTag, ElementType> = { path: Path, g: G, defs: Defs, clipPath: ClipPath };

function drawNodes(nodes: readonly IconNode[], id: string): ReactNode {
  return nodes.map(([tag, attributes, children], position) => {
    const Element = ELEMENTS[tag];
    // On a phone clips default to even-odd, which would cut the gloss wherever two faces overlap.
    const clipRule = attributes.clipPath && 'nonzero';
    return (
      <Element key={position} clipRule={clipRule} {...withInstanceId(attributes, id)}>
        {children && drawNodes(children, id)}
      </Element>
    );
  });
}

export function KestovaIcon({ name, size, tone = 'default', color, accessibilityLabel, style }: KestovaIconProps) {
  const id = `sti${useId().replace(/[^\w-]/g, '')}`;
  const colors = useThemeColors();
  const icon = ICON_MAP.get(name);
  if (!icon) return null;

  const width = size ?? ICON_SIZE.control;
  const [areaWidth, areaHeight] = drawingArea(icon.viewBox);
  return (
    <Svg
      viewBox={`0 0 ${areaWidth} ${areaHeight}`}
      width={width}
      height={(width * areaHeight) / areaWidth}
      color={color ?? colors.fg}
      style={[styles.icon, style]}
      {...(accessibilityLabel ? { role: 'img', 'aria-label': accessibilityLabel } : { 'aria-hidden': true })}
    >
      {drawNodes(chooseDrawing(icon.art, width, tone), id)}
    </Svg>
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
