import { join } from 'node:path';
import { getDefaultConfig } from 'expo/metro-config';
import kestova from '../../../metro.config.js';

const config = getDefaultConfig(import.meta.dirname);

config.watchFolders = [join(kestova.projectRoot, 'node_modules')];
// It leaves out of the libraries what Kestova leaves out, and is compiled in the same way.
config.resolver.resolveRequest = kestova.resolver.resolveRequest;
config.transformer.getTransformOptions = kestova.transformer.getTransformOptions;

export default config;
