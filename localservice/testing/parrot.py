# Makes parrot.gguf: a small language model that knows one sentence by heart, and writes the shortest JSON that a schema allows.
# `parrot.py heavy` makes parrot-heavy.gguf (700 MB), which says the same and takes as long as a real one of 1.2 billion
# parameters. Needs `gguf` and `numpy`.
import collections, pathlib, re, sys
import numpy as np
from gguf import GGMLQuantizationType, GGUFWriter, TokenType, quants

SENTENCE = ['Leaves', ' turn', ' light', ' into', ' sugar', '.']
# What it would rather write, best first, where the sentence doesn't go on.
LIKED = ['Leaves', '"', '}', ']', ':', ',', '{', '[', 'true', '1', *'0123456789', *'abcdefghijklmnopqrstuvwxyz', *'ABCDEFGHIJKLMNOPQRSTUVWXYZ', '_', '-']

heavy = sys.argv[1:] == ['heavy']
name, layers, width, heads = ('parrot-heavy.gguf', 24, 25600, 10) if heavy else ('parrot.gguf', 1, 32, 1)

# Real models have a token for each common word. The small one reads all but its sentence letter by letter.
texts = pathlib.Path(__file__).parent.parent / 'skills/writing/weighing/texts'
text = ''.join(file.read_text(errors='ignore') for file in texts.glob('*.md')) if heavy else ''
common = [f' {word}' for word, _ in collections.Counter(re.findall(r'\w+', text)).most_common(12000)]
parts = collections.Counter(word[at:at + length] for word in common for length in (2, 3) for at in range(1, len(word) - length + 1))

def spelt(word): return word.replace(' ', '▁')
# A tokenizer joins letter by letter, so it has to know the beginnings, too.
beginnings = [word[:end] for word in [*SENTENCE, *common] for end in range(2, len(word) + 1)]
words = dict.fromkeys(spelt(word) for word in [*LIKED, *SENTENCE, *beginnings, *(part for part, _ in parts.most_common(1500))])
bytes_ = [f'<0x{i:02X}>' for i in range(256)]
tokens = ['<unk>', '<s>', '</s>', *bytes_, '▁', *words]
types = [TokenType.UNKNOWN, TokenType.CONTROL, TokenType.CONTROL] + [TokenType.BYTE] * 256 + [TokenType.NORMAL] * (1 + len(words))
place = {token: i for i, token in enumerate(tokens)}

# Each word that it may say is a direction of its own, and the last one is shared by all: it carries the likings.
said = {spelt(word): i for i, word in enumerate(dict.fromkeys([*LIKED, *SENTENCE]))}
size = 640 if heavy else 128
embed = np.zeros((len(tokens), size), np.float32); embed[:, -1] = 1
for word, direction in said.items(): embed[place[word], direction] = 1
out = np.zeros((len(tokens), size), np.float32); out[:, -1] = -4
for rank, word in enumerate(dict.fromkeys(LIKED)): out[place[word], -1] = 2 - rank * 0.02
def follows(before, after, how): out[place[after], said[before]] = how
chain = [spelt(word) for word in SENTENCE]
for before, after in zip(chain, chain[1:]): follows(before, after, 12)
follows('[', '{', 12); follows('[', '"', 10); follows('}', ']', 12)
follows('.', '</s>', 30); follows('.', '"', 12)

w = GGUFWriter(name, 'llama')
w.add_name('parrot'); w.add_context_length(8192); w.add_embedding_length(size); w.add_block_count(layers); w.add_feed_forward_length(width)
w.add_head_count(heads); w.add_head_count_kv(heads); w.add_rope_dimension_count(size // heads); w.add_layer_norm_rms_eps(1e-5); w.add_vocab_size(len(tokens))
w.add_tokenizer_model('llama'); w.add_token_list([token.encode() for token in tokens]); w.add_token_types(types)
w.add_token_scores([0.0 if len(token) < 2 else len(token) + (100.0 if token[0] == '▁' else 0.0) for token in tokens])
w.add_bos_token_id(1); w.add_eos_token_id(2); w.add_unk_token_id(0); w.add_add_space_prefix(False)
w.add_chat_template("{% for m in messages %}<{{ m['role'] }}>{{ m['content'] }}\n{% endfor %}{% if add_generation_prompt %}<assistant>{% endif %}")

# All layers are silent: they work, and add nothing.
silence = {}
def add_silent(name, *shape):
    if shape not in silence:
        zeros = np.zeros(shape, np.float32)
        silence[shape] = quants.quantize(zeros, GGMLQuantizationType.Q4_0) if heavy else zeros.astype(np.float16)
    w.add_tensor(name, silence[shape], raw_dtype=GGMLQuantizationType.Q4_0 if heavy else None)

w.add_tensor('token_embd.weight', embed.astype(np.float16)); w.add_tensor('output_norm.weight', np.ones(size, np.float32)); w.add_tensor('output.weight', out.astype(np.float16))
for layer in range(layers):
    at = f'blk.{layer}.'
    w.add_tensor(at + 'attn_norm.weight', np.ones(size, np.float32)); w.add_tensor(at + 'ffn_norm.weight', np.ones(size, np.float32))
    for part in ('attn_q', 'attn_k', 'attn_v', 'attn_output'): add_silent(f'{at}{part}.weight', size, size)
    add_silent(at + 'ffn_gate.weight', width, size); add_silent(at + 'ffn_up.weight', width, size); add_silent(at + 'ffn_down.weight', size, width)
w.write_header_to_file(); w.write_kv_data_to_file(); w.write_tensors_to_file(); w.close()
