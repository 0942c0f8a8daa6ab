import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { damaged, damageIn, isDamage } from './damage.ts';

/** A connection to a sound database, whose commits are on the disk by the time they return. */
export function connect(file: string): DatabaseSync {
  const connection = new DatabaseSync(file, { timeout: 5000 });
  try {
    connection.exec('PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON');
    const damage = damageIn(connection);
    if (damage) throw damaged(file, damage);
    return connection;
  } catch (error) {
    connection.close();
    throw isDamage(error) ? damaged(file, (error as Error).message) : error;
  }
}

export type Database = ReturnType<typeof openDatabase>;

export function openDatabase(file: string) {
  const connection = connect(file);
  const statements = new Map<string, StatementSync>();

  function prepare(sql: string) {
    let statement = statements.get(sql);
    if (!statement) statements.set(sql, (statement = connection.prepare(sql)));
    return statement;
  }

  return {
    get: <Row>(sql: string, ...values: SQLInputValue[]) => prepare(sql).get(...values) as Row | undefined,
    all: <Row>(sql: string, ...values: SQLInputValue[]) => prepare(sql).all(...values) as Row[],
    /** Answers the number of rows changed. */
    run: (sql: string, ...values: SQLInputValue[]) => Number(prepare(sql).run(...values).changes),
    exec: (script: string) => connection.exec(script),

    /** All of `work` or none of it; may be nested. `work` must not wait, or other requests would land inside it. */
    transaction<Result>(work: () => Result): Result {
      const isNested = connection.isTransaction;
      const [begin, commit, undo] = isNested
        ? ['SAVEPOINT work', 'RELEASE work', 'ROLLBACK TO work; RELEASE work']
        : ['BEGIN', 'COMMIT', 'ROLLBACK'];
      connection.exec(begin);
      try {
        const result = work();
        connection.exec(commit);
        return result;
      } catch (error) {
        // A commit that fails leaves its transaction open, and later writes would be lost in it. After some failures,
        // a full disk among them, the database has undone all of it by itself.
        if (connection.isTransaction) connection.exec(undo);
        throw error;
      }
    },

    close: () => connection.close(),
  };
}
