import type { ReadySet } from '../../localservice/testing/readySet.ts';

const NOTES = String.raw`# Motion

**Velocity** is how fast a position changes, $v = \frac{\Delta s}{\Delta t}$. Its own change is the **acceleration** $a$, and **both** have a direction.

## Falling bodies

A body that starts from rest falls

$$
s = \tfrac{1}{2} g t^2
$$

- On Earth, $g \approx 9.81\,\text{m/s}^2$.
- A timer for the experiment costs $20, a light barrier $35.

| Time | Distance | Speed |
| ---- | -------: | ----: |
| 1 s | 4.9 m | $|v| = 9.8$ |
| 2 s | 19.6 m | $|v| = 19.6$ |

> Without air, a feather and a hammer land together.

## Energy

What is lost in height is gained in speed:

$$\begin{aligned}
m g h &= \tfrac{1}{2} m v^2 \\
v &= \sqrt{2 g h}
\end{aligned}$$

1. Name what is known.
2. Choose the equation.
3. Put in the numbers, with their units.`;

const LESSON = String.raw`## Why things fall

Drop a ball. It starts slowly and gets **faster every second**, by about $9.81\,\text{m/s}$.

After $t$ seconds its speed is

$$v = g t$$

### Try it

How fast is it after **three seconds**? Multiply: $9.81 \cdot 3 \approx 29.4$.`;

/** Something of every kind that is read or printed. */
export const MECHANICS = {
  name: 'Mechanics',
  notes: { content: NOTES, keypoints: ['Velocity', 'acceleration'] },
  lesson: { title: 'Free fall, step by step', content: LESSON },
  quiz: [
    {
      question: 'How far does a body fall in $t$ seconds?',
      options: [
        { text: '$g t$', isCorrect: false },
        { text: String.raw`$\tfrac{1}{2} g t^2$`, isCorrect: true },
      ],
      explanation: 'Its speed grows evenly, so the **mean** speed is half the last.',
    },
  ],
} satisfies ReadySet;
