// The one function of the toolkit's browser form that the app calls itself.
declare module 'react-native-web' {
  export function unstable_createElement(tag: string, props: object): React.ReactElement;
}
