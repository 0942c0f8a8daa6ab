export { Circle, ClipPath, Defs, G, Path, Rect, Svg } from 'react-native-svg';
