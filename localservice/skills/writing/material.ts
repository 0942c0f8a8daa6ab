/**
 * What reading hands to writing. `text` is plain markdown: "#" headings, "**" around bold words, "- " list items,
 * a blank line between paragraphs, no line breaks inside one, math in dollars. Pasted text may be far less tidy.
 */
export type Material = { name: string; text: string };
