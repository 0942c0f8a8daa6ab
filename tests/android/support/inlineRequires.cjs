// A Babel preset: as in the bundle, a module of the app runs when one of its exports is first used.
const { inlineRequiresPlugin } = require('@expo/metro/metro-transform-plugins');

module.exports = () => ({ plugins: [[inlineRequiresPlugin, { memoizeCalls: true }]] });
