import type {
  MarkdownExportOptions,
  PdfExportOptions,
  StudyItemsExportOptions,
} from '@/features/study/export/exportOptions';
import { buildPdfDocument, pdfFileName } from '@/features/study/export/pdfDocument';
import type { PrintableStudyItem } from '@/features/study/export/printableItems';
import { printToPdf } from '@/platform/otherApps/printing';
import { showAlert } from '@/platform/view/alert';

// What writes the HTML brings the typesetter with it, so it is fetched with the first export.

function reportFailure(logPrefix: string, error: unknown, { errorTitle, failedMessage }: PdfExportOptions) {
  console.error(logPrefix, error);
  showAlert(errorTitle, failedMessage);
}

/** Never rejects: a failure ends in an alert. */
export async function exportHTMLToPDF(body: string, setName: string, options: PdfExportOptions): Promise<void> {
  try {
    const outcome = await printToPdf({
      html: buildPdfDocument(`${setName} - ${options.contentLabel}`, body, options.strongColor),
      fileName: pdfFileName(setName, options),
      dialogTitle: options.shareDialogTitle(setName, options.dialogTitleSuffix ?? options.contentLabel),
    });
    if (outcome.kind === 'saved') showAlert(options.successTitle, options.savedMessage(outcome.location));
  } catch (error) {
    reportFailure('Error generating PDF:', error, options);
  }
}

/** Never rejects: a failure ends in an alert. */
export async function exportMarkdownToPDF(markdown: string, setName: string, options: MarkdownExportOptions) {
  if (!markdown.trim()) return showAlert(options.errorTitle, options.emptyContentMessage);
  try {
    const { renderPDFMarkdown } = await import('@/features/study/export/markdownHtml');
    await exportHTMLToPDF(await renderPDFMarkdown(markdown, options.keypoints), setName, options);
  } catch (error) {
    reportFailure('Error rendering PDF:', error, options);
  }
}

/** Rejects when the worksheet can't be written. A failure to print it ends in an alert. */
export async function exportStudyItemsToPDF(
  items: readonly PrintableStudyItem[],
  setName: string,
  options: StudyItemsExportOptions,
): Promise<void> {
  if (items.length === 0) return;
  const { buildStudyItemsHTML } = await import('@/features/study/export/studyItemsHtml');
  const body = await buildStudyItemsHTML(items, options.answerKeyLabel);
  await exportHTMLToPDF(body, setName, { ...options, fileNameSuffix: options.contentLabel });
}
