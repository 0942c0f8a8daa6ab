/** Backslashes stay as typed, and ´ stands for the backtick that a template can't hold. */
const sample = (text: TemplateStringsArray) => String.raw(text).replaceAll('´', '`').trim();

export const MATH_SAMPLE = sample`
## Solving $ax^2 + bx + c = 0$

With $a \neq 0$, divide by $a$ and add $\left(\frac{b}{2a}\right)^2$ to both sides. For any $x_i$ and $y$, the sign of $\sqrt{b^2 - 4ac}$ gives **two roots**:

$$
x = \frac{-b \pm \sqrt{b^2 - 4ac}}{2a} % the quadratic formula
$$

A formula that is wider than the screen goes on in the next line:

$$
(a + b)^6 = a^6 + 6a^5b + 15a^4b^2 + 20a^3b^3 + 15a^2b^4 + 6ab^5 + b^6 = \sum_{k=0}^{6} \binom{6}{k} a^{6-k} b^k
$$

$$
\left[\begin{array}{cc|c} 1 & 2 & 5 \\ \hline 3 & 4 & 6 \end{array}\right] \quad \text{für 50\%} \tag{1}
$$

Methane burns as $\ce{CH4 + 2O2 -> CO2 + 2H2O}$. A blank: $2 + \underline{\hspace{4em}} = \textcolor{#16B67A}{\boldsymbol{5}}$.

Inside a text it goes on in the next line: $e^x = 1 + x + \frac{x^2}{2!} + \frac{x^3}{3!} + \frac{x^4}{4!} + \frac{x^5}{5!} + \frac{x^6}{6!} + \cdots$

A broken formula shows its source: $\frac{1}{\oops$.
`;

export const AWKWARD_SAMPLE = sample`
A shirt costs $20. After a 25% discount it costs $15, or 5~10 and 20~30 at a sale.

$$2x = 4 \\ 3 + x = 5$$

$$\begin{dcases}
S_{общ} \coloneqq \text{площадь круга} \cdot \bm{n} \\
A = \textbf{مساحة الدائرة} + \text{圆的面积} + \text{क्षेत्रफल}
\end{dcases}$$

We know that $f(x, y) = a^2 + b^2 + c^2$ holds, and that $(a + b)^6 = a^6 + 6a^5b + 15a^4b^2 + 20a^3b^3 + 15a^2b^4 + 6ab^5 + b^6 = \sum_{k=0}^{6} \binom{6}{k} a^{6-k} b^k$ is too long for one line.

نكتب $A = \pi r^2 = \text{مساحة الدائرة}$ هنا.

- الخلية وحدة الحياة
  1. النواة
  2. الغشاء
- تنقسم إلى $2^n$ خلية

> كل خلية تأتي من خلية.

| العضية | الوظيفة | الحجم | المكان |
| --- | --- | --- | --- |
| النواة | تحفظ المعلومات الوراثية | 6 µm | وسط الخلية |

From a chatbot: \( E = mc^2 \), and \[ F = ma \]

| Event    | Price ($) |
| -------- | --------- |
| $P(A|B)$ | 0.4       |

No formula paints over its neighbours: $\rlap{\smash{\color{orange}\rule[-9em]{99em}{99em}}}x$.
`;

export const TEXT_SAMPLE = sample`
# The cell

Every living thing is made of cells. Some are **simple**, some _highly specialised_, and ~~none~~ most hold ´DNA´.

Read more in the [cell atlas](https://example.com/cells). This [unsafe link](<javascript:alert(1)>) is only text.

### How a cell divides

1. The chromosomes condense and line up in the middle of the cell.
2. They are pulled apart.
   - One set goes to each pole.
   - The membrane pinches in.

- [x] Read the chapter
- [ ] Answer the questions

> Every cell comes from a cell, so $n$ divisions give $2^n$. See the [summary](https://example.com/summary).

| Organelle | Job                           |             Size |
| --------- | ----------------------------- | ---------------: |
| Nucleus   | Keeps the genetic information | $6\,\mu\text{m}$ |
| Ribosome  | Builds proteins               |  $25\,\text{nm}$ |

´´´python
def cells_after(divisions, cells_at_start=1):
    return cells_at_start * 2 ** divisions
´´´

---

Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen
`;

export const ANNOTATED_SAMPLE = sample`
**Photosynthesis stores energy** as sugar. It takes place in the chloroplast, where chlorophyll absorbs light.
`;

export const STREAMED_SAMPLE = sample`
### Step 1: Name what is known

A ball falls from rest for $t = 3\,\text{s}$, with $g = 9.81\,\text{m/s}^2$.

### Step 2: Choose the equation

$$
s = \tfrac{1}{2} g t^2
$$

- The ball starts from rest, so there is no term with $v_0$.
- Air resistance is small enough to leave out.

### Step 3: Put in the numbers

$$
s = \tfrac{1}{2} \cdot 9.81 \cdot 3^2 \approx 44.1\,\text{m}
$$

The ball falls about **44 metres**.
`;
