/** On the service's own origin. Files that students and the service itself have stored lie below it. */
export const STORED_FILES_PATH = '/storage/files/';
