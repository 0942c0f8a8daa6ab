import { useEffect, useState } from 'react';
import { createFileUploadProgressStore } from '@/features/creation/uploads/progressStore';
import { uploadImmediately } from '@/features/creation/uploads/uploadImmediately';
import {
  hasFailed,
  isUploading,
  newUploadItem,
  type DeviceFile,
  type UploadItem,
  type UploadProblem,
  type UploadVariant,
} from '@/features/creation/uploads/uploadItems';

type Batch = { items: UploadItem[]; problems: UploadProblem[] };

const EMPTY: Batch = { items: [], problems: [] };

const isUploadOf = (uri: string, item: UploadItem) => item.file.uri === uri && isUploading(item);

function withFetched(batch: Batch, uri: string): Batch {
  return {
    ...batch,
    items: batch.items.map((item) => (isUploadOf(uri, item) ? { ...item, isFetching: false } : item)),
  };
}

function withUploaded(batch: Batch, uri: string, uploadedUrl: string): Batch {
  const complete = (item: UploadItem): UploadItem => ({ ...item, status: 'completed', uploadedUrl });
  return { ...batch, items: batch.items.map((item) => (isUploadOf(uri, item) ? complete(item) : item)) };
}

/** A file that is all right stays for another try: a photo from the camera exists nowhere else. */
function withFailed(batch: Batch, uri: string, problem: UploadProblem): Batch {
  if (!batch.items.some((item) => isUploadOf(uri, item))) return batch;
  const fail = (item: UploadItem): UploadItem[] => (problem.reason ? [] : [{ ...item, status: 'failed' }]);
  const items = batch.items.flatMap((item) => (isUploadOf(uri, item) ? fail(item) : item));
  const others = batch.problems.filter(({ message }) => message !== problem.message);
  return { items, problems: [...others, problem] };
}

/** The files that are to become one study set. A result finds its row by the uri, or changes nothing. */
export function useUploadBatch() {
  const [batch, setBatch] = useState(EMPTY);
  const [progressStore] = useState(createFileUploadProgressStore);
  const { items, problems } = batch;

  useEffect(() => progressStore.retain(items.flatMap(({ file }) => file.uri ?? [])), [items, progressStore]);

  /** Adds a row for each file and starts to upload it. The `refusals` take the place of earlier problems. */
  function add(files: DeviceFile[], variant: UploadVariant, refusals: UploadProblem[] = []) {
    const rows = files.map((file) => newUploadItem(file));
    setBatch((current) => ({ items: [...current.items, ...rows], problems: refusals }));
    upload(files, variant);
  }

  function retryFailed(variant: UploadVariant) {
    const begin = (item: UploadItem): UploadItem =>
      hasFailed(item) ? { ...item, status: 'uploading', isFetching: !!item.file.fetch } : item;
    setBatch((current) => ({ items: current.items.map(begin), problems: [] }));
    // A file from Drive, which has no uri, doesn't stay when it fails.
    upload(
      items.filter(hasFailed).map(({ file }) => file as DeviceFile),
      variant,
    );
  }

  function upload(files: DeviceFile[], variant: UploadVariant) {
    void uploadImmediately(files, variant, progressStore, {
      onFetched: (uri) => setBatch((current) => withFetched(current, uri)),
      onUploaded: (uri, fileUrl) => setBatch((current) => withUploaded(current, uri, fileUrl)),
      onFailed: (uri, problem) => setBatch((current) => withFailed(current, uri, problem)),
    });
  }

  function setItems(change: (items: UploadItem[]) => UploadItem[]) {
    setBatch((current) => ({ ...current, items: change(current.items) }));
  }

  return { items, problems, progressStore, add, retryFailed, setItems, clear: () => setBatch(EMPTY) };
}
