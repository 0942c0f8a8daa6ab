import { createMiddleware } from 'hono/factory';
import type { Service } from '../../student/service.ts';

/** Lets only this service's own pages change anything. A foreign page may post whatever it likes, but not under this origin. */
export const ownPagesOnly = ({ origin }: Pick<Service, 'origin'>) =>
  createMiddleware(async (c, next) =>
    c.req.method === 'GET' || c.req.header('origin') === origin ? next() : c.text('Forbidden', 403),
  );
