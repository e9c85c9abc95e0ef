import path from 'node:path';

/**
 * Which folder of `src/` may import what. Services of another feature are always allowed; its components only when the
 * list `placedByOthers` names them. Types are free, and so is `import()`: that is how dialogs are reached.
 * @type {import('eslint').Rule.RuleModule}
 */
export const folders = {
  meta: {
    type: 'problem',
    messages: {
      wrongWay: '"{{from}}" may not import "{{to}}": {{hint}}.',
    },
    schema: [
      {
        type: 'object',
        properties: { placedByOthers: { type: 'array', items: { type: 'string' } } },
        additionalProperties: false,
      },
    ],
  },
  create(context) {
    const source = path.resolve(context.cwd, 'src');
    const from = inside(source, context.filename);
    const placedByOthers = new Set(context.options[0]?.placedByOthers);
    if (!from || context.filename.endsWith('.test.ts')) return {};

    const check = (node) => {
      const target = node.source?.value;
      if (typeof target !== 'string' || !target.startsWith('.') || isTypeOnly(node)) return;
      const to = inside(source, path.resolve(path.dirname(context.filename), target));
      const hint = to && refusal(from, to, placedByOthers);
      if (hint) context.report({ node, messageId: 'wrongWay', data: { from, to, hint } });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};

const shared = ['core', 'resources', 'ui', 'forms'];

/** Parts of the core that stand above the shared folders, because they put the application together. */
const frames = ['core/app/', 'core/http/', 'core/session/', 'core/shell/'];

/** The reason why the import is refused, or nothing. */
function refusal(from, to, placedByOthers) {
  if (to.startsWith('i18n/')) return null;
  const [area, feature] = from.split('/');
  const [targetArea, targetFeature] = to.split('/');
  const isFrame = frames.some((frame) => from.startsWith(frame));
  if (targetArea === 'features') {
    const isOwn = area === 'features' && feature === targetFeature;
    const isService = /\.(service|guard)$/.test(to);
    if (isOwn) return null;
    if (area === 'features' || isFrame) {
      return isService || placedByOthers.has(to) ? null : 'open it through its opener, or name it in placedByOthers';
    }
    return area === 'core' && targetFeature === 'auth' && isService ? null : 'shared folders know no feature';
  }
  if (area === 'core' && !isFrame && targetArea !== 'core') return 'only the frames of the core look beyond it';
  return shared.includes(area) || area === 'features' || !feature ? null : `src/${area} is no place for code`;
}

function inside(source, file) {
  const relative = path.relative(source, file).split(path.sep).join('/');
  return relative.startsWith('..') ? null : relative.replace(/\.ts$/, '');
}

function isTypeOnly(node) {
  if (node.importKind === 'type' || node.exportKind === 'type') return true;
  return node.specifiers?.length > 0 && node.specifiers.every((specifier) => specifier.importKind === 'type');
}
