import * as FileSystem from 'expo-file-system/legacy';
import { printToFileAsync } from 'expo-print';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { PrintJob, PrintOutcome } from '@/platform/otherApps/printing.types';
import { plainFileName } from '@/platform/storage/plainFileName';

const MARGINS = { top: 50, right: 50, bottom: 50, left: 50 };

let earlierRunsCleared: Promise<void> | undefined;
let exportCount = 0;

function required(directory: string | null): string {
  if (!directory) throw new Error('PDF destination directory is unavailable');
  return directory;
}

const discard = (uri: string) => FileSystem.deleteAsync(uri, { idempotent: true }).catch(() => {});

/** The receiving app may still be reading after the sheet has closed, so a file stays until a later run exports. */
async function share(printed: string, name: string, dialogTitle: string) {
  const exports = `${required(FileSystem.cacheDirectory ?? FileSystem.documentDirectory)}pdf-exports/`;
  await (earlierRunsCleared ??= discard(exports));
  const folder = `${exports}${Date.now()}-${++exportCount}/`;
  const uri = folder + encodeURIComponent(name);
  try {
    await FileSystem.makeDirectoryAsync(folder, { intermediates: true });
    await FileSystem.moveAsync({ from: printed, to: uri });
    await shareAsync(uri, { mimeType: 'application/pdf', UTI: 'com.adobe.pdf', dialogTitle });
  } catch (error) {
    await discard(folder);
    throw error;
  }
}

/** Never over another file: the names of two sets can shrink to the same. */
async function save(printed: string, name: string): Promise<string> {
  const directory = required(FileSystem.documentDirectory);
  for (let copy = 1; ; copy++) {
    const freeName = copy === 1 ? name : name.replace(/(\.pdf)?$/, ` (${copy})$1`);
    const uri = directory + encodeURIComponent(freeName);
    if ((await FileSystem.getInfoAsync(uri)).exists) continue;
    await FileSystem.moveAsync({ from: printed, to: uri });
    return directory + freeName;
  }
}

/** Makes a PDF of the page and gives it to the user. */
export async function printToPdf({ html, fileName, dialogTitle }: PrintJob): Promise<PrintOutcome> {
  const { uri } = await printToFileAsync({ html, margins: MARGINS });
  const name = plainFileName(fileName);
  if (!(await isAvailableAsync())) return { kind: 'saved', location: await save(uri, name) };
  await share(uri, name, dialogTitle);
  return { kind: 'handedOver' };
}
