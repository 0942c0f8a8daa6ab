import { useState } from 'react';
import type { ApiErrorCode } from '@/contract/errorCodes';
import { hasErrorCode } from '@/service/errors';

const FLAG_MS = 3000;

/** A flag that stands for three seconds after a failure with `code`. The handler says whether it took the failure. */
function useErrorFlag(code: ApiErrorCode) {
  const [isSet, setIsSet] = useState(false);

  function handle(error: unknown) {
    if (!hasErrorCode(error, code)) return false;
    setIsSet(true);
    setTimeout(() => setIsSet(false), FLAG_MS);
    return true;
  }

  return [isSet, handle] as const;
}

export function useHandleExtractionFailedError() {
  const [isExtractionFailed, handleExtractionFailedError] = useErrorFlag('EXTRACTION_FAILED');
  return { isExtractionFailed, handleExtractionFailedError };
}

export function useHandleFileSizeTooLargeError() {
  const [isFileSizeTooLarge, handleFileSizeTooLargeError] = useErrorFlag('FILE_TOO_LARGE');
  return { isFileSizeTooLarge, handleFileSizeTooLargeError };
}
