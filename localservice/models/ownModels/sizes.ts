/** As a student reads it: "5 MB", "2.8 GB". */
export const shownSize = (bytes: number) =>
  bytes < 999.5e6 ? `${Math.ceil(bytes / 1e6)} MB` : `${(bytes / 1e9).toFixed(1)} GB`;
