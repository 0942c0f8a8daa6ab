export { usePanGesture } from 'react-native-gesture-handler';
