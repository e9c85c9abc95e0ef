import path from 'node:path';

/** The folders of `src/` from top to bottom: each imports only from those below it. */
const order = [
  'testing',
  'shell',
  // Its pages for developers show pieces of all features.
  'features/development',
  'features',
  'record-kit',
  'session',
  'records',
  'kit',
  'json-api',
  'core',
  'styles',
  'i18n',
];

/**
 * Keeps imports running downwards. Features know each other's `shared/` folders alone. Types are free, and so is
 * `import()`: that is how dialogs are reached.
 * @type {import('eslint').Rule.RuleModule}
 */
export const folders = {
  meta: {
    type: 'problem',
    messages: {
      wrongWay: '"{{from}}" may not import "{{to}}": {{hint}}.',
    },
    schema: [],
  },
  create(context) {
    const source = path.resolve(context.cwd, 'src');
    const from = inside(source, context.filename);
    if (!from?.includes('/') || context.filename.endsWith('.test.ts')) return {};

    const check = (node) => {
      const target = node.source?.value;
      if (typeof target !== 'string' || !target.startsWith('.') || isTypeOnly(node)) return;
      const to = inside(source, path.resolve(path.dirname(context.filename), target));
      const hint = to && refusal(from, to);
      if (hint) context.report({ node, messageId: 'wrongWay', data: { from, to, hint } });
    };
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};

/** The reason why the import is refused, or nothing. */
function refusal(from, to) {
  const [level, below] = [from, to].map(levelOf);
  if (level < 0) return `src/${from.split('/')[0]} is no place for code`;
  if (level !== below) return level < below ? null : `imports run downwards, and src/${order[below]} lies above`;
  if (order[level] !== 'features') return null;
  const [feature, other] = [from, to].map((file) => file.split('/')[1]);
  if (feature === other || to.startsWith(`features/${other}/shared/`)) return null;
  return 'open it through its opener, or move it to the shared folder of its feature';
}

function levelOf(file) {
  return order.findIndex((folder) => file.startsWith(`${folder}/`));
}

function inside(source, file) {
  const relative = path.relative(source, file).split(path.sep).join('/');
  return relative.startsWith('..') ? null : relative.replace(/\.ts$/, '');
}

function isTypeOnly(node) {
  if (node.importKind === 'type' || node.exportKind === 'type') return true;
  return node.specifiers?.length > 0 && node.specifiers.every((specifier) => specifier.importKind === 'type');
}
