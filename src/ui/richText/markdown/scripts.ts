const byPlain = (plain: string, small: string) => new Map([...plain].map((sign, index) => [sign, [...small][index]]));

const SMALL: Record<string, Map<string, string | undefined>> = {
  sub: byPlain('0123456789+-−=()aehijklmnoprstuvx', '₀₁₂₃₄₅₆₇₈₉₊₋₋₌₍₎ₐₑₕᵢⱼₖₗₘₙₒₚᵣₛₜᵤᵥₓ'),
  sup: byPlain('0123456789+-−=()abcdefghijklmnoprstuvwxyz', '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁻⁼⁽⁾ᵃᵇᶜᵈᵉᶠᵍʰⁱʲᵏˡᵐⁿᵒᵖʳˢᵗᵘᵛʷˣʸᶻ'),
};

/** "H<sub>2</sub>O" as "H₂O". What has no small twin stays as it was written. */
export function withScripts(text: string): string {
  return text.replace(/<(sub|sup)>([^<]*)<\/\1>/g, (written, script: string, content: string) => {
    const small = [...content].map((sign) => SMALL[script]?.get(sign));
    return small.includes(undefined) ? written : small.join('');
  });
}
