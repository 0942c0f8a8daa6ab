import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { useTranslate } from '@/core/localisation/useTranslate';
import { shareOrCopy } from '@/features/library/sharing/shareOrCopy';
import { extractDomain } from '@/features/solve/resources/links';
import { SourceCard } from '@/features/studyset/sources/page/SourceCard';
import { SourcePage } from '@/features/studyset/sources/page/SourcePage';
import { useCopyWithToast } from '@/features/studyset/sources/page/useCopyWithToast';
import { joinDetails, useAddedLabel, useWordCountLabel } from '@/features/studyset/sources/rules/sourceLabels';
import { countWords, passagesOf } from '@/features/studyset/sources/rules/sourceText';
import { openSourceLink } from '@/features/studyset/sources/views/openSourceLink';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, SPACE } from '@/ui/theme/tokens';
import { useToast } from '@/ui/toasts/useToast';

const SHORT_TEXT_WORDS = 60;

export function TextSource({ text, createdAt }: { text: string; createdAt?: string }) {
  const translate = useTranslate();
  const copy = useCopyWithToast();
  const { showToast } = useToast();
  const wordCount = countWords(text);
  const details = joinDetails([useWordCountLabel(wordCount), useAddedLabel(createdAt)]);
  const share = () => shareOrCopy(text, showToast).catch((error) => console.warn('WARN - sharing source text:', error));

  return (
    <SourceReader text={text} wordCount={wordCount}>
      <SourceCard
        icon="paste-text"
        kind={translate('Pasted text')}
        title={translate('Your text')}
        details={details}
        actions={[
          !!text && { key: 'copy', icon: 'copy-pages', label: translate('Copy'), onPress: () => copy(text) },
          !!text && { key: 'share', icon: 'share-out', label: translate('Share'), onPress: share },
        ]}
      />
    </SourceReader>
  );
}

export function WebsiteSource({ text, url }: { text: string; url?: string }) {
  const translate = useTranslate();
  const copy = useCopyWithToast();
  const wordCount = countWords(text);
  const details = useWordCountLabel(wordCount);

  return (
    <SourceReader text={text} wordCount={wordCount}>
      <SourceCard
        icon="website"
        kind={translate('Website')}
        title={url ? extractDomain(url) : translate('Website')}
        details={details}
        actions={[
          !!url && {
            key: 'open_site',
            icon: 'website',
            label: translate('Open site'),
            onPress: () => openSourceLink(url),
          },
          !!text && { key: 'copy', icon: 'copy-pages', label: translate('Copy text'), onPress: () => copy(text) },
        ]}
      />
    </SourceReader>
  );
}

function SourceReader({ text, wordCount, children }: { text: string; wordCount: number; children: ReactNode }) {
  const styles = useStyles();
  const translate = useTranslate();
  const passages = text ? passagesOf(text) : [];

  return (
    <SourcePage
      rows={passages}
      renderRow={(passage, index) => (
        <Text
          selectable
          style={[
            styles.passage,
            wordCount <= SHORT_TEXT_WORDS && styles.large,
            index === 0 && styles.first,
            index === passages.length - 1 && styles.last,
          ]}
        >
          {passage}
        </Text>
      )}
      emptyText={translate('No original content available')}
    >
      {children}
    </SourcePage>
  );
}

const useStyles = themedStyles((colors) => ({
  passage: { paddingHorizontal: SPACE.xl, fontSize: FONT_SIZE.control, lineHeight: 26, color: colors.fg },
  large: { fontSize: FONT_SIZE.heading, lineHeight: 28 },
  first: { paddingTop: SPACE.lg },
  last: { paddingBottom: SPACE.lg },
}));
