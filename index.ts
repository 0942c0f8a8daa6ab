import '@/platform/pluralRules';
import { registerRootComponent } from 'expo';
import { App } from '@/shell/App';
import { initializeI18n } from '@/shell/localisation/i18n';
import { setUpOnce } from '@/shell/startup/setUpOnce';

// The start-up sequence waits for this same start later, and reports its failure.
initializeI18n().catch(() => {});
setUpOnce();
registerRootComponent(App);
