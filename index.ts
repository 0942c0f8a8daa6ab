import '@/platform/system/pluralRules';
import { registerRootComponent } from 'expo';
import { initializeI18n } from '@/core/localisation/i18n';
import { App } from '@/shell/App';
import { preloadFirstScreen } from '@/shell/startup/loadAhead';
import { setUpOnce } from '@/shell/startup/setUpOnce';

// The start-up sequence waits for this same start later, and reports its failure.
initializeI18n().catch(() => {});
setUpOnce();
void preloadFirstScreen();
registerRootComponent(App);
