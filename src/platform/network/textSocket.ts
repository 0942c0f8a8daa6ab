import type { Socket, SocketHandlers } from '@/platform/network/socket.types';

export function textSocket(socket: WebSocket, { onOpen, onMessage, onError, onClose }: SocketHandlers): Socket {
  socket.onopen = onOpen;
  socket.onmessage = ({ data }) => onMessage(String(data));
  socket.onerror = onError;
  socket.onclose = ({ code }) => onClose(code);

  return {
    send(text) {
      if (socket.readyState === WebSocket.OPEN) socket.send(text);
    },
    close() {
      socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null;
      socket.close();
    },
  };
}
