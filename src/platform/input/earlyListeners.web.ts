// These have to be on the page before anything uses them: they follow what the user does, or are followed by a screen reader.
import '@/platform/input/arrowFocus.web';
import '@/platform/input/backButton.web';
import '@/platform/input/focusPlace.web';
import '@/platform/input/keyboardWatch.web';
import '@/platform/view/announce.web';
import '@/platform/view/coveredScrolling.web';
