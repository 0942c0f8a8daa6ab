import { getDefaultConfig } from 'expo/metro-config';

const config = getDefaultConfig(import.meta.dirname);

config.resolver.blockList = [config.resolver.blockList, /[\\/]\.local[\\/]/].flat();

config.resolver.resolveRequest = (context, name, platform) => {
  // Only an output of remark-math that the app never uses wants KaTeX.
  if (name === 'katex') return { type: 'empty' };
  // Zod's error texts in 50 languages are never shown.
  const isZodLocales = /[\\/]zod[\\/]/.test(context.originModulePath) && name.endsWith('locales/index.js');
  return context.resolveRequest(context, isZodLocales ? name.replace('index.js', 'en.js') : name, platform);
};

export default config;
