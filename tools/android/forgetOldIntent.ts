import { withMainActivity, type ConfigPlugin } from 'expo/config-plugins';

const START = 'super.onCreate(null)';

// Left alone, Android opens each window that it makes anew, or that comes from the list of recent apps, with the link
// or the share that the first one was opened with. To a script that looks like a new one.
const FORGET = `if (savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) {
      intent = android.content.Intent(this, javaClass)
    }
    `;

/** Has the window open a link or a share only once. */
const forgetOldIntent: ConfigPlugin = (config) =>
  withMainActivity(config, ({ modResults, ...activity }) => {
    const [before, after] = modResults.contents.replace(FORGET, '').split(START);
    if (after === undefined) throw new Error(`The window's code has no "${START}".`);
    return { ...activity, modResults: { ...modResults, contents: before + FORGET + START + after } };
  });

export default forgetOldIntent;
