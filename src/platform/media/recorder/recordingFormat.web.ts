import type { RecordingFormat } from '@/platform/media/recorder/audioRecorder.types';

export const RECORDING_FORMAT: RecordingFormat = { mimeType: 'audio/webm', extension: '.webm' };
