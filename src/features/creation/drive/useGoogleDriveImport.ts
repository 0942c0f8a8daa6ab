import { useEffect, useRef, useState } from 'react';
import { MAX_STUDY_SET_SOURCE_FILES } from '@/contract/constants';
import { MIB } from '@/contract/rules/uploadLimits';
import {
  applyDriveEvent,
  driveErrorMessage,
  isImportingRow,
  runDriveImport,
} from '@/features/creation/drive/driveImport';
import { isUploading, type UploadItem } from '@/features/creation/uploads/uploadItems';

const MAX_TOTAL_SIZE = 1024 * MIB;

type Options = {
  files: UploadItem[];
  setFiles: (change: (files: UploadItem[]) => UploadItem[]) => void;
};

/** Adds files from Google Drive to the rows of the upload dialog, one import at a time. */
export function useGoogleDriveImport({ files, setFiles }: Options) {
  const current = useRef<AbortController>(null);
  const [isImporting, setIsImporting] = useState(false);
  const [error, setError] = useState<string>();

  useEffect(() => () => current.current?.abort(), []);

  /** Calls `onSomethingToShow` once files are picked or there is a message. Backing out leaves no trace. */
  function openPicker(onSomethingToShow?: () => void) {
    const freePlaces = MAX_STUDY_SET_SOURCE_FILES - files.length;
    if (current.current || freePlaces <= 0 || files.some(isUploading)) return;

    function report(code: string) {
      setError(driveErrorMessage(code, freePlaces));
      onSomethingToShow?.();
    }

    const maxTotalSize = files.reduce((room, { file }) => room - (file.size ?? 0), MAX_TOTAL_SIZE);
    if (maxTotalSize <= 0) return report('TOTAL_SIZE_EXCEEDED');

    const aborter = new AbortController();
    const { signal } = aborter;
    current.current = aborter;
    setError(undefined);
    setIsImporting(true);

    void runDriveImport({
      freePlaces,
      maxTotalSize,
      signal,
      onFilesPicked: () => onSomethingToShow?.(),
      onEvent(event) {
        if (signal.aborted) return;
        setFiles((rows) => applyDriveEvent(rows, event));
        if (event.type === 'failed') report(event.errorCode);
      },
    })
      .catch((failure: unknown) => signal.aborted || report(failure instanceof Error ? failure.message : ''))
      .finally(() => {
        if (signal.aborted) return;
        setFiles((rows) => rows.filter((row) => !isImportingRow(row)));
        stop();
      });
  }

  function stop() {
    current.current?.abort();
    current.current = null;
    setIsImporting(false);
  }

  const clearError = () => setError(undefined);

  /** Drops a running import and the message. Whatever that import still brings changes nothing. */
  function cancel() {
    stop();
    clearError();
  }

  return { isImporting, error, openPicker, clearError, cancel };
}
