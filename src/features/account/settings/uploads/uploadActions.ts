import { z } from 'zod';
import { translate } from '@/core/localisation/translate';
import { getFileName, listedUploadSchema, type ListedUpload } from '@/features/account/settings/uploads/uploadFacts';
import { shareFile } from '@/platform/otherApps/sharing';
import { downloadFile } from '@/platform/storage/files';
import { plainFileName } from '@/platform/storage/plainFileName';
import { showAlert } from '@/platform/view/alert';
import { api } from '@/service/api';

const uploadsSchema = z.array(listedUploadSchema);

/** Nothing when the service answers, but not with a success. */
export async function fetchPendingUploads() {
  const { status, data } = await api.uploads.listPending();
  return status === 'success' ? uploadsSchema.parse(data.uploads) : undefined;
}

/** Hands a copy to the share sheet. Each upload has a folder of its own, since two may have the same name. */
export async function downloadUpload({ _id, fileUrl, downloadUrl }: ListedUpload) {
  try {
    const name = plainFileName(getFileName(fileUrl), translate('Unknown file'));
    const { file } = await downloadFile(downloadUrl || fileUrl, name, `upload-${_id}`);
    if (file) await shareFile(file);
    else showAlert(translate('Error'), translate('Failed to download the file.'));
  } catch (error) {
    console.error('ERROR - downloading file:', error);
    showAlert(translate('Error'), translate('Something went wrong while downloading.'));
  }
}

/** Answers whether the upload is gone. */
export async function deleteUpload({ _id }: ListedUpload) {
  try {
    await api.uploads.deletePending({ uploadId: _id });
    return true;
  } catch (error) {
    console.error('ERROR - deleting upload:', error);
    showAlert(translate('Error'), translate('Failed to delete the upload.'));
    return false;
  }
}
