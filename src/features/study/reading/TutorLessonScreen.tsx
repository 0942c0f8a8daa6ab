import { useImperativeHandle, type Ref } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { StudySet } from '@/contract/models/studySet';
import { useLocale, useTranslate } from '@/core/localisation/useTranslate';
import { lessonExportOptions } from '@/features/study/export/exportOptions';
import { exportMarkdownToPDF } from '@/features/study/export/exportPdf';
import { ReadingSizeControls, readingStyles } from '@/features/study/reading/readingParts';
import { useAdjustableTextSize } from '@/features/study/reading/useAdjustableTextSize';
import { useLatestLoad } from '@/features/study/reading/useLatestLoad';
import { api } from '@/service/api';
import { isNotFoundError } from '@/service/errors';
import { BevelButton } from '@/ui/controls/BevelButton';
import { Notice } from '@/ui/feedback/Notice';
import { Spinner } from '@/ui/feedback/Spinner';
import { impactAsync, ImpactFeedbackStyle } from '@/ui/haptics/hapticsManager';
import { ICON_SIZE } from '@/ui/icons/iconSize';
import { KestovaIcon } from '@/ui/icons/KestovaIcon';
import { FormattedContent } from '@/ui/richText/FormattedContent';
import { keypointColor } from '@/ui/richText/markdownStyle';
import { themedStyles } from '@/ui/theme/themedStyles';
import { FONT_SIZE, RADIUS, SPACE } from '@/ui/theme/tokens';
import { useThemeColors } from '@/ui/theme/useTheme';

const START_SIZE = 18;

export type TutorLessonHandle = { handleExportLesson: () => void };

export type TutorLessonScreenProps = { studySetData: StudySet; ref?: Ref<TutorLessonHandle> };

export function TutorLessonScreen({ studySetData: { _id: id, name }, ref }: TutorLessonScreenProps) {
  const styles = useStyles();
  const colors = useThemeColors();
  const translate = useTranslate();
  const locale = useLocale();
  const size = useAdjustableTextSize(START_SIZE);
  const { value, loading, failure, reload } = useLatestLoad(`${id} ${name} ${locale}`, () =>
    api.studyMethods.tutor.getLesson({ id }),
  );
  const content = loading || failure ? '' : (value?.lesson?.content ?? '');
  const title = value?.lesson?.title || name;

  useImperativeHandle(ref, () => ({
    handleExportLesson() {
      if (!content.trim()) return;
      void impactAsync(ImpactFeedbackStyle.Light);
      void exportMarkdownToPDF(content, title, lessonExportOptions());
    },
  }));

  if (loading) {
    return (
      <View role="progressbar" aria-label={translate('Tutor Lesson')} style={styles.screen}>
        <Notice figure={<Spinner />} />
      </View>
    );
  }

  if (!content.trim()) {
    const isMissing = !failure || isNotFoundError(failure.error);
    return (
      <View style={styles.screen}>
        <Notice
          icon="error"
          role="alert"
          text={translate(isMissing ? 'No tutor lesson found for this study set.' : 'Failed to load tutor lesson.')}
        >
          <BevelButton
            ph-label="tutor.lesson.retry_button"
            icon="regenerate-loop"
            label={translate('Try again')}
            onPress={reload}
          />
        </Notice>
      </View>
    );
  }

  return (
    <View style={styles.screen}>
      <ScrollView
        tabIndex={0}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[readingStyles.page, styles.page]}
      >
        <View style={styles.chip}>
          <KestovaIcon name="file" size={ICON_SIZE.small} />
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        </View>
        <FormattedContent
          content={content}
          textSize={size.textSize}
          markdownStyle={{ strong: { color: keypointColor(colors) } }}
          selectable
        />
      </ScrollView>
      <ReadingSizeControls size={size} />
    </View>
  );
}

const useStyles = themedStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  page: { paddingTop: SPACE.lg },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: SPACE.sm,
    maxWidth: '80%',
    marginBottom: SPACE.xl,
    paddingVertical: SPACE.sm,
    paddingHorizontal: SPACE.md,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: RADIUS.lg,
    backgroundColor: colors.surfaceCard,
  },
  title: { flexShrink: 1, fontSize: FONT_SIZE.label, fontWeight: '600', color: colors.fg },
}));
