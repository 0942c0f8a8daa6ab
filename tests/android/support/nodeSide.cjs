// A Babel plug-in for the tests and their own libraries: they have Node's timers and globals, and the app the phone's.
const NAMES = ['Buffer', 'process', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'];

const plugin = ({ template }) => {
  const fromNode = (name) => template.expression.ast(`globalThis.nodeSide.${name}`);
  return {
    visitor: {
      ReferencedIdentifier(path) {
        const { name } = path.node;
        if (NAMES.includes(name) && !path.scope.hasBinding(name, true)) path.replaceWith(fromNode(name));
      },
      MemberExpression(path) {
        const { object, property, computed } = path.node;
        const isWritten = path.parentPath.isAssignmentExpression({ left: path.node });
        if (object.name === 'globalThis' && !computed && !isWritten && NAMES.includes(property.name))
          path.replaceWith(fromNode(property.name));
      },
    },
  };
};

module.exports = Object.assign(plugin, { NAMES });
