export { compiledSettings as buildSettings } from './compiledSettings';
