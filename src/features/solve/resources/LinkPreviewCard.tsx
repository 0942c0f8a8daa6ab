/*
 * Draws one found link as a small pressable chip, with a square or picture at its start and a
 * one-line title after it. Whether `thumbnailOf` returns an address decides which lead is drawn:
 * the picture under a play badge, or a website icon. The card keeps no selection of its own; the
 * parent passes it in and gets the whole link back on a press, so one handler can serve a row of
 * cards.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { SolveLink } from '@/contract/models/solve';
import { extractDomain, thumbnailOf } from '@/features/solve/resources/links';
import { Picture } from '@/platform/media/Picture';
import { currentChoiceProps } from '@/platform/view/currentChoice';
import { Pressable } from '@/ui/controls/Pressable';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { withAlpha } from '@/ui/theme/color';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

type Props = { link: SolveLink; accentColor: string; isSelected: boolean; onPress: (link: SolveLink) => void };

/**
 * A 'youtube' link with neither a readable id nor its own thumbnail gets the website icon, just as
 * a page does. An empty title falls back to the domain of the address, so the chip still has a
 * name.
 */
export function LinkPreviewCard({ link, accentColor, isSelected, onPress }: Props) {
  const styles = useStyles();
  const thumbnail = thumbnailOf(link);
  // Stands after `styles.chip` in the style list, so it replaces that background while the card is
  // selected. The website lead wears it in either state.
  const tinted = { backgroundColor: withAlpha(accentColor, 0.09) };

  return (
    <Pressable
      ph-label="solve.response.link_card"
      {...currentChoiceProps(isSelected)}
      onPress={() => onPress(link)}
      style={({ pressed }) => [styles.chip, isSelected && tinted, pressed && styles.pressed]}
    >
      {thumbnail ? (
        <View aria-hidden style={[styles.lead, styles.video]}>
          <Picture source={{ uri: thumbnail }} style={StyleSheet.absoluteFill} />
          <View style={styles.playBadge}>
            <KestovaIcon name="play-button" size={ICON_SIZE.inline} tone="on-color" />
          </View>
        </View>
      ) : (
        <View style={[styles.lead, tinted]}>
          <KestovaIcon name="website" size={ICON_SIZE.control} />
        </View>
      )}
      <Text numberOfLines={1} style={styles.title}>
        {link.title || extractDomain(link.url)}
      </Text>
    </Pressable>
  );
}

/**
 * `as const` keeps the literal types, which the style types demand; plain `string` values would be
 * refused.
 */
const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The chip clips its content, which gives the square lead the chip's rounded corners. `video`
 * follows `lead` in the list, so its width of 50 wins while the height stays.
 */
const useStyles = themedStyles((colors) => ({
  chip: {
    height: MIN_TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingEnd: SPACE.md,
    borderRadius: RADIUS.md,
    backgroundColor: withAlpha(colors.line, 0.5),
    overflow: 'hidden',
    outlineOffset: -2,
  },
  pressed: { opacity: 0.7 },
  lead: { ...CENTRED, width: MIN_TOUCH_SIZE, height: MIN_TOUCH_SIZE },
  video: { width: 50, backgroundColor: colors.line },
  playBadge: { ...CENTRED, width: 24, height: 24, borderRadius: RADIUS.pill, backgroundColor: 'rgba(255,0,0,0.9)' },
  title: { maxWidth: 120, fontSize: FONT_SIZE.footnote, fontWeight: '600', color: colors.fg },
}));
