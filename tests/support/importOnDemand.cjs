// A Babel plug-in: Jest can't run `import()`, so it becomes a `require` that happens a moment later.
module.exports = ({ template }) => {
  const later = template.expression(`
    Promise.resolve().then(() => require(%%name%%)).then((loaded) => (loaded.__esModule ? loaded : { ...loaded, default: loaded }))
  `);
  return {
    visitor: {
      CallExpression(path) {
        if (path.node.callee.type === 'Import') path.replaceWith(later({ name: path.node.arguments[0] }));
      },
      ImportExpression(path) {
        path.replaceWith(later({ name: path.node.source }));
      },
    },
  };
};
