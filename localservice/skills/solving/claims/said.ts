import { attempt, Declined } from '../declined.ts';
import type { Expression } from '../notation/expression.ts';
import { parse } from '../notation/parse.ts';
import type { Result, Value } from '../problem.ts';

/** One value that the result states. */
export type Said = { name?: string; value: Expression; shown?: string; unit?: string };

export function saidBy(result: Result): Said[] {
  const said = ({ tex, decimal }: Value, name?: string, unit?: string): Said[] => {
    const isDegrees = tex.endsWith('^{\\circ}');
    const plain = isDegrees ? tex.replace('^{\\circ}', '') : tex;
    return plain.split(' : ').flatMap((part) => {
      const value = attempt(() => parse(part));
      const shown = /^(?:=|\\approx) (-?[\d.]+)/.exec(decimal ?? '')?.[1];
      return value instanceof Declined ? [] : { name, value, shown, unit: isDegrees ? '°' : unit };
    });
  };
  switch (result.kind) {
    case 'expression': {
      const rest = /^remainder \$(\d+)\$$/.exec(result.remark ?? '')?.[1];
      const hours = /^(?:(\d+)\\,\\text\{h\})?(?:\\;)?(?:(\d+)\\,\\text\{min\})?$/.exec(result.value.tex);
      if (hours?.[0])
        return said({ tex: String(Number(hours[1] ?? 0) * 60 + Number(hours[2] ?? 0)) }, undefined, 'min');
      return [...said(result.value, undefined, result.unit), ...(rest ? said({ tex: rest }) : [])];
    }
    case 'roots':
      return result.values.flatMap((value) => said(value, result.letter));
    case 'list':
      return result.values.flatMap((value) => said(value));
    case 'point':
      return Object.entries(result.values).flatMap(([letter, value]) => said(value, letter));
    default:
      return [];
  }
}
