import type { StudySet, StudySetSource } from '@/contract/models/studySet';
import { useTranslate } from '@/core/localisation/useTranslate';
import { sourceUrls, youtubeVideoId } from '@/features/studyset/sources/rules/sourceAddresses';
import { transcriptLines } from '@/features/studyset/sources/rules/transcript';
import { FileSource } from '@/features/studyset/sources/views/FileSource';
import { RecordingSource } from '@/features/studyset/sources/views/RecordingSource';
import { TextSource, WebsiteSource } from '@/features/studyset/sources/views/TextSources';
import { YoutubeSource } from '@/features/studyset/sources/views/YoutubeSource';
import { Notice } from '@/ui/feedback/Notice';

const FILE_TYPES = ['pdf', 'doc', 'docx', 'ppt', 'pptx', 'epub', 'image', 'multifile'];

type Props = { content: StudySetSource; studySet: StudySet; isActiveTab: boolean };

/** Picks the view for the kind of material. */
export function SourceContent({ content: source, studySet: { _id, name, createdAt }, isActiveTab }: Props) {
  const { fileType, content } = source;
  const urls = sourceUrls(source);
  const [url] = urls;
  const text = typeof content === 'string' ? content : '';
  const lines = fileType === 'youtube' || fileType === 'audio' ? transcriptLines(content) : [];

  if (fileType === 'text') return <TextSource text={text} createdAt={createdAt} />;
  if (fileType === 'website') return <WebsiteSource text={text} url={url} />;
  if (!url && lines.length === 0) return <NoContent />;

  const played = { studySetId: _id, studySetName: name ?? '', lines, createdAt };
  if (fileType === 'audio') return <RecordingSource {...played} audioUrl={url} />;
  if (fileType === 'youtube') {
    return <YoutubeSource {...played} url={url ?? ''} videoId={youtubeVideoId(url)} isActiveTab={isActiveTab} />;
  }
  return FILE_TYPES.includes(fileType) ? (
    <FileSource fileType={fileType} urls={urls} createdAt={createdAt} />
  ) : (
    <NoContent />
  );
}

function NoContent() {
  return <Notice icon="file" text={useTranslate()('No original content available')} />;
}
