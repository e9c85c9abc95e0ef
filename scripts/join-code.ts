import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { rolldown, type Plugin, type PluginContext } from 'rolldown';

/** Pages and dialogs that need a piece before it counts as everybody's. */
const manyUsers = 20;
const fewUsers = 3;

/** Of what people open first, by the name of its file: they fetch nothing else for it. */
const first = [
  { name: 'sign-in', files: /^auth\.module-/ },
  { name: 'frame', files: /^(pages|calendar\.module)-/ },
];

/** What every start waits for, though it stands in files of its own: the browser's storage, and the bundler's helper. */
const soon = /CapacitorStorage|__exportAll=/;

/**
 * The build leaves a file for each piece that two pages share, and most pages need a hundred of them. On a slow line each
 * costs more than what it brings, so those that are needed together become one file.
 */
export async function joinCode(folder: string): Promise<void> {
  const files = readdirSync(folder).filter((file) => /^(?!polyfills)[\w.-]+-[A-Z\d]{8}\.js$/.test(file));
  const main = files.find((file) => file.startsWith('main-'))!;
  const joined = new Map<string, string>();
  const build = await rolldown({
    input: main,
    preserveEntrySignatures: 'allow-extension',
    plugins: [readFrom(folder, files, (context) => group(context, main, joined))],
  });
  const { output } = await build.generate({
    minify: { compress: false, mangle: false },
    entryFileNames: 'main-[hash].js',
    // Dots in names would hide the hash from the rules of web servers.
    chunkFileNames: ({ name }) => `${name.split('.')[0]!.replace(/-[A-Z\d]{8}$/, '')}-[hash].js`,
    codeSplitting: {
      // The groups hold what their files import.
      includeDependenciesRecursively: false,
      groups: [{ name: (file) => joined.get(file) ?? null }],
    },
  });
  await build.close();
  files.forEach((file) => rmSync(join(folder, file)));
  const code = output.filter((file) => file.type === 'chunk');
  code.forEach((file) => writeFileSync(join(folder, file.fileName), file.code));
  const early = code.filter((file) => soon.test(file.code)).map((file) => file.fileName);
  const page = join(folder, 'index.html');
  const html = readFileSync(page, 'utf8').replace(/<link rel="modulepreload"[^>]*>/g, '');
  const links = early.map((file) => `<link rel="modulepreload" href="${file}">`).join('');
  writeFileSync(page, html.replace(main, output[0].fileName).replace('</head>', `${links}</head>`));
}

function readFrom(folder: string, files: string[], whenRead: (context: PluginContext) => void): Plugin {
  return {
    name: 'files of the build',
    resolveId: (source) =>
      files.find((file) => source === file || source === `./${file}`) ?? { id: source, external: true },
    load: (file) => readFileSync(join(folder, file), 'utf8'),
    buildEnd() {
      whenRead(this);
    },
  };
}

/** Names the group of each file. A file's imports lie in its own group or in one before it, so that none needs itself. */
function group(context: PluginContext, main: string, joined: Map<string, string>): void {
  const withImports = (file: string, found = new Set<string>()): Set<string> => {
    if (found.has(file)) return found;
    found.add(file);
    context.getModuleInfo(file)?.importedIds.forEach((imported) => withImports(imported, found));
    return found;
  };
  const files = [...context.getModuleIds()];
  const isPage = (file: string) => !!context.getModuleInfo(file)?.dynamicImporters.length;
  const isNeeded = (file: string) => !!context.getModuleInfo(file)?.importers.length;
  const users = new Map<string, number>();
  for (const page of files.filter(isPage)) {
    for (const file of withImports(page)) users.set(file, (users.get(file) ?? 0) + 1);
  }
  const always = withImports(main);
  const join = (name: string, wanted: string[]) => {
    for (const file of wanted) if (!always.has(file) && !joined.has(file)) joined.set(file, name);
  };
  for (const { name, files: pages } of first) {
    join(
      name,
      files.filter((file) => pages.test(file)).flatMap((file) => [...withImports(file)]),
    );
  }
  join(
    'kit',
    files.filter((file) => isNeeded(file) && users.get(file)! >= manyUsers),
  );
  join(
    'pieces',
    files.filter((file) => isNeeded(file) && users.get(file)! >= fewUsers),
  );
}
