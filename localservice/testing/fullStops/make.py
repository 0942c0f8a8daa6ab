"""Writes the model that sets full stops for tests: it has the inputs of the real one, and knows a few words by heart.

Needs `pip install onnx`.
"""
from pathlib import Path
import numpy as np
from onnx import TensorProto as T, helper as h, numpy_helper, save

FOLDER = Path(__file__).parent
PLAIN, COMMA, STOP, QUESTION = range(4)
SMALL, CAPITALS, CAPITAL, MIXED = range(4)
WORDS = {"rivers": (CAPITAL, PLAIN), "mud": (SMALL, STOP), "where": (CAPITAL, PLAIN), "down": (SMALL, COMMA),
         "grows": (SMALL, STOP), "why": (CAPITAL, PLAIN), "so": (SMALL, QUESTION)}
SPECIAL = ["<unk>", "<s>", "</s>"]

vocabulary = SPECIAL + [f"▁{word}" for word in WORDS]
(FOLDER / "bpe.vocab").write_text("".join(f"{token}\t{-place}\n" for place, token in enumerate(vocabulary)))

def table(name, part):
    known = [0] * len(SPECIAL) + [marks[part] for marks in WORDS.values()]
    return numpy_helper.from_array(np.eye(4, dtype=np.float32)[known], name)

def number(name, value, kind=np.int32):
    return numpy_helper.from_array(np.array(value, kind), name)

node = h.make_node
nodes = [node("Reshape", ["token_ids", "flat"], ["tokens"]), node("Reshape", ["valid_ids", "flat"], ["valid"]),
         # Only the first token of a word counts, and the two around the text don't.
         node("Equal", ["valid", "one"], ["first"]), node("Equal", ["tokens", "one"], ["opens"]),
         node("Equal", ["tokens", "two"], ["closes"]), node("Or", ["opens", "closes"], ["around"]),
         node("Not", ["around"], ["within"]), node("And", ["first", "within"], ["counts"]),
         node("Compress", ["tokens", "counts"], ["words"], axis=0),
         node("Gather", ["cases", "words"], ["active_case_logits"]), node("Gather", ["marks", "words"], ["active_punct_logits"])]
graph = h.make_graph(nodes, "full_stops",
                     [h.make_tensor_value_info(name, T.INT32, ["N", "T"]) for name in ("token_ids", "valid_ids")]
                     + [h.make_tensor_value_info("label_lens", T.INT32, ["N"])],
                     [h.make_tensor_value_info(name, T.FLOAT, ["W", 4]) for name in ("active_case_logits", "active_punct_logits")],
                     [number("flat", [-1], np.int64), number("one", 1), number("two", 2), table("cases", 0), table("marks", 1)])
model = h.make_model(graph, opset_imports=[h.make_opsetid("", 13)], ir_version=8)
h.set_model_props(model, {"NO_PUNCT": "0", "COMMA": "1", "PERIOD": "2", "QUESTION": "3",
                          "LOWER": "0", "UPPER": "1", "CAP": "2", "MIX_CASE": "3"})
save(model, FOLDER / "model.int8.onnx")
