// Every command of package.json starts here, on a machine that may have nothing but git and Node.js. The first lines
// run on any Node, however old, so that it can say what is wrong.
'use strict';
var path = require('path');
var root = path.join(__dirname, '..');
process.chdir(root);

function fail(sentence) {
  console.error('\n' + sentence + '\n');
  process.exit(1);
}

var version = process.versions.node.split('.').map(Number);
var supported = (version[0] === 20 && version[1] >= 19) || (version[0] === 22 && version[1] >= 12) || version[0] >= 24;
if (!supported) {
  fail(
    'Node.js ' +
      process.versions.node +
      ' does not suit: install Node.js 20.19, 22.12, or 24 and newer, and run the command again.',
  );
}

require('./packages.cjs').install(root, fail);

var command = process.argv[2];
var args = process.argv.slice(3);
import('tsx/esm/api')
  .then(function (tsx) {
    tsx.register();
    return import('./' + command + '.ts');
  })
  .then(function (script) {
    return script.run(args);
  })
  .catch(function (err) {
    fail(err && err.sentence ? err.sentence : err && err.stack ? err.stack : String(err));
  });
