import { getPendingChatReply, resumeChatReply, sendChatMessageStream } from '@/features/solve/data/followUpStream';
import { resumeSolveResult, sendSolveStream } from '@/features/solve/data/solveStream';
import { getStoredSolve, loadHistoryItem, transformApiMCQ } from '@/features/solve/data/storedSolve';
import { api } from '@/service/api';
import { UploadService } from '@/service/uploads/UploadService';

/** Answers the photo's web address. A failure of the upload passes through, so a `NetworkError` can still be told. */
async function uploadSolveImage(uri: string, name = `solve_image_${Date.now()}.jpg`) {
  const url = await UploadService.uploadFile({ uri, name, type: 'image/jpeg' }, undefined, 'solve');
  if (!/^https?:\/\//.test(url)) throw new Error('Upload completed but returned an invalid URL');
  return url;
}

async function generateMCQ(solveId: string) {
  try {
    const { mcqs } = (await api.solve.generateMcqs({ solveId })).data;
    if (mcqs.length === 0) throw new Error('No questions returned');
    return mcqs.map(transformApiMCQ);
  } catch (error) {
    console.error('ERROR - Could not generate MCQ:', error);
    throw error;
  }
}

/**
 * Solve's road to the service. An operation that takes a signal answers null when that aborts, or when a lost answer
 * can't be found again. Aborting only stops listening: the service works on, and the device can resume later.
 */
export const solveService = {
  uploadSolveImage,
  sendSolveStream,
  resumeSolveResult,
  sendChatMessageStream,
  getPendingChatReply,
  resumeChatReply,
  getStoredSolve,
  loadHistoryItem,
  generateMCQ,
};
