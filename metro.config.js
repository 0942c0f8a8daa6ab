import { getDefaultConfig } from 'expo/metro-config';

const config = getDefaultConfig(import.meta.dirname);

config.resolver.blockList = [config.resolver.blockList, /[\\/]\.local[\\/]/].flat();

config.resolver.resolveRequest = (context, name, platform) => {
  // Only an output of remark-math that the app never uses wants KaTeX.
  if (name === 'katex') return { type: 'empty' };
  // oRPC passes these helpers on for its server side.
  if (name === 'radash' && /@orpc[\\/]shared/.test(context.originModulePath)) return { type: 'empty' };
  // No text formats a date or a number by a skeleton.
  if (name === '@formatjs/icu-skeleton-parser') return { type: 'empty' };
  // The tab navigator asks for native screens everywhere, and does without them in a browser.
  if (name === 'react-native-screens' && platform === 'web') return { type: 'empty' };
  // Only the service checks inputs, so the app does without their schemas.
  const isFromRoute = /[\\/]contract[\\/]routers[\\/]/.test(context.originModulePath);
  if (isFromRoute && /^zod$|\/inputs\/|\/schemas\.ts$/.test(name)) return { type: 'empty' };
  // Zod's error texts in 50 languages are never shown.
  const isZodLocales = /[\\/]zod[\\/]/.test(context.originModulePath) && name.endsWith('locales/index.js');
  return context.resolveRequest(context, isZodLocales ? name.replace('index.js', 'en.js') : name, platform);
};

// A module runs when one of its exports is first used, not when it is imported. A bare `import 'name'` still runs at once.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// On the web, app.config.ts's result is compiled into a module of expo-constants, whose cache key knows nothing of it.
const holdsAppConfig = (module) => module?.output?.some(({ data }) => /\\?"slug\\?":/.test(data.code));

config.cacheStores = config.cacheStores.map((store) => ({
  async get(key) {
    const module = await store.get(key);
    return holdsAppConfig(module) ? null : module;
  },
  set: (key, module) => store.set(key, module),
  clear: () => store.clear(),
}));

export default config;
