export function StudySetHomeScreen() {
  return null;
}
