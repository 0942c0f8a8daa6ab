'use dom';

// A piece of web page in both forms: for a phone it is bundled by itself and runs in a web view, where its props
// arrive as JSON and its callbacks are asynchronous.
import { useDOMImperativeHandle } from 'expo/dom';
import { useEffect, useEffectEvent, useRef } from 'react';
import { createBookReader, type BookReader } from '@/platform/media/ebook/bookReader';
import type { BookCommands, BookEvent, EbookViewProps } from '@/platform/media/ebook/EbookView.types';

type Props = Omit<EbookViewProps, 'uri'> & {
  /** The file in parts, each as it is or in Base64, and null after the last. */
  readPart: (index: number) => Promise<Blob | string | null>;
  /** The web view's own props. */
  dom?: object;
};

async function readWhole(readPart: Props['readPart']) {
  const parts: BlobPart[] = [];
  for (let part = await readPart(0); part !== null; part = await readPart(parts.length)) {
    parts.push(typeof part === 'string' ? Uint8Array.from(atob(part), (letter) => letter.charCodeAt(0)) : part);
  }
  return new Blob(parts).arrayBuffer();
}

export default function BookPages({ readPart, title, theme, fontSize, onEvent, ref }: Props) {
  const stage = useRef<HTMLDivElement>(null);
  const reader = useRef<BookReader>(null);
  const report = useEffectEvent((event: BookEvent) => void onEvent(event));
  const start = useEffectEvent((element: HTMLElement) =>
    createBookReader(element, readWhole(readPart), { title, look: { theme, fontSize }, report }),
  );

  useEffect(() => {
    if (!stage.current) return;
    reader.current = start(stage.current);
    return reader.current.close;
  }, []);

  useEffect(() => reader.current?.setLook({ theme, fontSize }), [theme, fontSize]);

  const commands: BookCommands = {
    previousPage: () => reader.current?.previousPage(),
    nextPage: () => reader.current?.nextPage(),
    openChapter: (href) => reader.current?.openChapter(href),
  };
  // Its types ask for commands that take any JSON.
  useDOMImperativeHandle(ref as never, () => commands as never, []);

  return <div ref={stage} style={{ position: 'absolute', inset: 0, overflow: 'hidden' }} />;
}
