// The bundler turns an imported picture or clip into a source that image views and players accept.
declare module '*.png' {
  const source: number;
  export default source;
}

declare module '*.webp' {
  const source: number;
  export default source;
}

declare module '*.jpg' {
  const source: number;
  export default source;
}

declare module '*.wav' {
  const source: number;
  export default source;
}
