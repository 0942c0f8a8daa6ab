import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import {
  ANNOTATED_SAMPLE,
  AWKWARD_SAMPLE,
  MATH_SAMPLE,
  STREAMED_SAMPLE,
  TEXT_SAMPLE,
} from '@/shell/gallery/richTextSamples';
import { Pressable } from '@/ui/controls/Pressable';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { FILLS, ON_FILL } from '@/ui/theme/palette';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MAX_CONTENT_WIDTH, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const KEYWORDS = [
  { term: 'Chloroplast', definition: 'The part of a plant cell that turns light into sugar.' },
  { term: 'Chlorophyll', definition: 'The green pigment in leaves.' },
];

export function RichTextSection() {
  const styles = useStyles();
  return (
    <View style={styles.page}>
      <View testID="rich-text.math" style={styles.card}>
        <FormattedContent content={MATH_SAMPLE} />
      </View>
      <View testID="rich-text.awkward" style={styles.card}>
        <FormattedContent content={AWKWARD_SAMPLE} />
      </View>
      <View testID="rich-text.text" style={styles.card}>
        <FormattedContent content={TEXT_SAMPLE} textSize={16} selectable />
      </View>
      <Annotations />
      <Streaming />
    </View>
  );
}

function Annotations() {
  const styles = useStyles();
  const colors = useThemeColors();
  const [definition, setDefinition] = useState('Tap a keyword for its definition.');
  return (
    <View testID="rich-text.annotations" style={styles.card}>
      <FormattedContent
        content={ANNOTATED_SAMPLE}
        keywords={KEYWORDS}
        keypoints={['Photosynthesis stores energy']}
        onKeywordPress={(keyword) => setDefinition(keyword.definition)}
      />
      <Text style={styles.note}>{definition}</Text>
      <FormattedContent
        content={'Plants take in carbon dioxide and water:\n\n$$\\ce{6CO2 + 6H2O}$$'}
        textAlign="center"
        highlightText="carbon dioxide"
        highlightStyle={{ color: colors.mastered, backgroundColor: colors.correctBackground, fontWeight: 700 }}
      />
    </View>
  );
}

const CHARACTERS_PER_TICK = 8;
const TICK_MS = 30;

function Streaming() {
  const styles = useStyles();
  const [length, setLength] = useState(0);
  const isStreaming = length > 0 && length < STREAMED_SAMPLE.length;

  useEffect(() => {
    if (!isStreaming) return;
    const timer = setInterval(() => setLength((shown) => shown + CHARACTERS_PER_TICK), TICK_MS);
    return () => clearInterval(timer);
  }, [isStreaming]);

  return (
    <View testID="rich-text.stream" style={styles.card}>
      <Pressable ph-label="app.kit.stream_button" style={styles.button} onPress={() => setLength(1)}>
        <Text style={styles.buttonText}>Stream an answer</Text>
      </Pressable>
      <FormattedContent content={STREAMED_SAMPLE.slice(0, length)} textSize={16} />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  page: { alignItems: 'center', gap: SPACE.lg, padding: SPACE.lg, backgroundColor: colors.background },
  card: {
    width: '100%',
    maxWidth: 1.3 * MAX_CONTENT_WIDTH,
    gap: SPACE.lg,
    padding: SPACE.lg,
    borderRadius: RADIUS.lg,
    backgroundColor: colors.surfaceCard,
  },
  note: { fontSize: FONT_SIZE.label, color: colors.fgMuted },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: MIN_TOUCH_SIZE,
    borderRadius: RADIUS.md,
    backgroundColor: FILLS.action.face,
  },
  buttonText: { fontSize: FONT_SIZE.control, fontWeight: '600', color: ON_FILL },
}));
