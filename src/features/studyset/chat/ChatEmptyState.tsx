import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { analyticsContext } from '@/contract/analyticsContext';
import { visibleChatSuggestions } from '@/contract/rules/chatSuggestions';
import { msg } from '@/core/localisation/translate';
import { useTranslate } from '@/core/localisation/useTranslate';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Pressable } from '@/ui/controls/Pressable';
import { ZubFace } from '@/ui/mascot/ZubFace';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, MIN_TOUCH_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';

const BUILT_IN_SUGGESTIONS = [
  msg("Explain the main idea like I'm new to this"),
  msg('Quiz me on the hardest part'),
  msg("What's most likely to be on the exam?"),
];

type Props = { suggestions?: readonly string[]; disabled?: boolean; onPick: (text: string) => void };

/** A chat without messages offers questions to begin with. */
export function ChatEmptyState({ suggestions, disabled = false, onPick }: Props) {
  const styles = useStyles();
  const translate = useTranslate();
  const [roll] = useState(Math.random);
  const shown = suggestions?.length
    ? visibleChatSuggestions(suggestions, roll)
    : BUILT_IN_SUGGESTIONS.map((text) => translate(text));

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <Pressable
        ph-label="tutor.chat_empty_state.background_button"
        aria-hidden
        tabIndex={-1}
        onPress={dismissKeyboard}
        style={[StyleSheet.absoluteFill, styles.background]}
      />
      <View style={styles.greeting}>
        <ZubFace face="happy" size={64} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {translate('Ask anything')}
        </Text>
        <Text style={styles.description}>
          {translate("We've read this whole study set, so questions about it get the best answers.")}
        </Text>
      </View>
      <View style={styles.suggestions}>
        {shown.map((text, index) => (
          <Pressable
            key={index}
            ph-label="tutor.chat_empty_state.suggestion_button"
            ph-no-capture
            {...analyticsContext({ list_position: index, suggested: !!suggestions?.length })}
            disabled={disabled}
            onPress={() => onPick(text)}
            style={({ pressed }) => [styles.suggestion, pressed && styles.pressed]}
          >
            <Text style={styles.suggestionText}>{text}</Text>
          </Pressable>
        ))}
      </View>
    </ScrollView>
  );
}

const COLUMN = { width: '100%', maxWidth: 420, gap: SPACE.sm } as const;

const useStyles = themedStyles((colors) => ({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACE.xxl, padding: SPACE.xxl },
  background: { cursor: 'auto' },
  greeting: { ...COLUMN, alignItems: 'center', pointerEvents: 'none' },
  title: { fontSize: FONT_SIZE.title, fontWeight: '700', textAlign: 'center', color: colors.fg },
  description: { fontSize: FONT_SIZE.body, lineHeight: 21, textAlign: 'center', color: colors.fgMuted },
  suggestions: COLUMN,
  suggestion: {
    minHeight: MIN_TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: SPACE.lg,
    paddingVertical: SPACE.md,
    borderRadius: RADIUS.lg,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surfaceCard,
  },
  pressed: { backgroundColor: colors.surfaceTint },
  suggestionText: { fontSize: FONT_SIZE.body, lineHeight: 21, fontWeight: '500', color: colors.fg },
}));
