export type SocketHandlers = {
  onOpen: () => void;
  onMessage: (text: string) => void;
  onError: (event: unknown) => void;
  onClose: (code: number) => void;
};

export type Socket = {
  /** Drops the text unless the socket is open. */
  send: (text: string) => void;
  /** No handler is called after this. */
  close: () => void;
};

export type OpenSocket = (url: string, headers: Record<string, string>, handlers: SocketHandlers) => Socket;
