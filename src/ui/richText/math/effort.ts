import { MmlFactory } from 'mathjax-full/js/core/MmlTree/MmlFactory';

/**
 * A few nested macros can ask for millions of symbols. So each character read and each node made or visited costs
 * one unit, and a formula may spend in proportion to its length. Counted, not timed: every device agrees.
 */
const BASE_EFFORT = 1000;
const EFFORT_PER_CHARACTER = 40;
const MAX_EFFORT = 25_000;

let effortLeft = 0;

export function allowEffortFor(tex: string) {
  effortLeft = Math.min(BASE_EFFORT + EFFORT_PER_CHARACTER * tex.length, MAX_EFFORT);
}

export function spendEffort() {
  if (--effortLeft < 0) throw new Error('The formula asks for too much work');
}

export class MeteredNodeFactory extends MmlFactory {
  override create(...request: Parameters<MmlFactory['create']>) {
    spendEffort();
    const node = super.create(...request);
    // What stands over or under something is visited twice, which doubles with each level of nesting.
    const inherit = node.setInheritedAttributes.bind(node);
    node.setInheritedAttributes = (...inherited) => {
      spendEffort();
      inherit(...inherited);
    };
    return node;
  }
}
