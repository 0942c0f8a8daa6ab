import AsyncStorage from '@react-native-async-storage/async-storage';
import { encode, type output, type ZodMiniType } from 'zod/mini';
import { STORAGE_KEYS } from '@/platform/storage/storageKeys';

type Row = keyof typeof STORAGE_KEYS;
type Family = Extract<Row, `${string}:`>;
type RowOf<Key> = Key extends Row ? Key : { [F in Family]: Key extends `${F}${string}` ? F : never }[Family];

export type StorageKey = Exclude<Row, Family> | `${Family}${string}`;
export type StoredValue<Key extends StorageKey> = output<ReturnType<(typeof STORAGE_KEYS)[RowOf<Key>]>>;

const schemas = new Map<Row, ZodMiniType<unknown, string>>();

function schemaOf(key: StorageKey) {
  const row = key.replace(/:.*/s, ':') as Row;
  const schema = schemas.get(row) ?? STORAGE_KEYS[row]();
  schemas.set(row, schema);
  return schema;
}

/** The device's key-value store, typed by `STORAGE_KEYS`. Every operation rejects when the store itself fails. */
export const storage = {
  /** Null when nothing is stored, or nothing that the key's schema accepts. */
  async get<Key extends StorageKey>(key: Key): Promise<StoredValue<Key> | null> {
    const stored = await AsyncStorage.getItem(key);
    if (stored === null) return null;
    const { success, data } = schemaOf(key).safeParse(stored);
    return success ? (data as StoredValue<Key>) : null;
  },

  /** Like `get`, but a value that the schema refuses rejects, for a caller who has to report it. */
  async getIntact<Key extends StorageKey>(key: Key): Promise<StoredValue<Key> | null> {
    const stored = await AsyncStorage.getItem(key);
    return stored === null ? null : (schemaOf(key).parse(stored) as StoredValue<Key>);
  },

  async set<Key extends StorageKey>(key: Key, value: StoredValue<Key>): Promise<void> {
    await AsyncStorage.setItem(key, encode(schemaOf(key), value));
  },

  /** Writes the values in one go. */
  async setMany(values: { [Key in Exclude<Row, Family>]?: StoredValue<Key> }): Promise<void> {
    const entries = Object.entries(values) as [StorageKey, unknown][];
    await AsyncStorage.multiSet(entries.map(([key, value]) => [key, encode(schemaOf(key), value)]));
  },

  async remove(...keys: StorageKey[]): Promise<void> {
    await AsyncStorage.multiRemove(keys);
  },

  /** Removes every member of those families. */
  async removeAll(...families: Family[]): Promise<void> {
    const keys = (await AsyncStorage.getAllKeys()).filter((key) => families.some((family) => key.startsWith(family)));
    if (keys.length > 0) await AsyncStorage.multiRemove(keys);
  },

  async clear(): Promise<void> {
    await AsyncStorage.clear();
  },
};
