/*
 * Holds the fixed files that the Drive import can offer, with their bytes built once when the
 * module loads. Consent and import refer to a file by its id, while name, content type and bytes
 * decide how the import treats it.
 */
import { strToU8, zipSync } from 'fflate';
import { FRENCH_REVOLUTION, MEMORY } from '../samples/materials.ts';

/**
 * The id is what a token's list of grants contains, so it has to be unique: the import takes the
 * first file that matches.
 */
export type DriveFile = { id: string; filename: string; contentType: string; bytes: Uint8Array; note: string };

/**
 * The import test relies on this text twice: it must open with its title, and its bytes must stay
 * within that test's limit of 800.
 */
const PLATE_TECTONICS = `Plate tectonics

The lithosphere is the rigid outer shell of the Earth, made of the crust and the top of the mantle. It is broken into
plates that move a few centimetres a year. The asthenosphere is the hot, slowly flowing layer on which the plates ride.

A divergent boundary is a place where two plates move apart and new ocean floor forms. A convergent boundary is a place
where two plates push against each other. A transform fault is a boundary at which plates slide past one another.

Subduction is the sinking of a dense oceanic plate beneath a lighter one. It digs deep trenches and feeds chains of
volcanoes. A hotspot is a plume of hot rock that melts the plate above it, far from any boundary.
`;

/** What lies in the stand-in for Google Drive, the same for everybody. */
export const DRIVE_FILES: DriveFile[] = [
  {
    id: 'plate-tectonics',
    filename: 'Plate tectonics.txt',
    contentType: 'text/plain',
    bytes: strToU8(PLATE_TECTONICS),
    note: 'Lecture notes in prose',
  },
  {
    id: 'french-revolution',
    filename: 'French Revolution.md',
    contentType: 'text/markdown',
    bytes: strToU8(FRENCH_REVOLUTION),
    note: 'Events and terms',
  },
  {
    id: 'memory',
    filename: 'Psychology of memory.md',
    contentType: 'text/markdown',
    bytes: strToU8(MEMORY),
    note: 'A glossary',
  },
  {
    id: 'old-notes',
    filename: 'Old notes.zip',
    contentType: 'application/zip',
    bytes: zipSync({ 'memory.md': strToU8(MEMORY) }),
    note: 'An archive, which the import refuses',
  },
];
