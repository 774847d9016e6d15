/*
 * Sets up the linter, above all which folder may import from which. Small helpers turn folder
 * names into patterns of forbidden paths, and `imports` packs these into one override for a set of
 * files. Some patterns are made by reading the folders on disk when the configuration loads, so a
 * new folder is covered, or refused, at once. The order of the names in `floors` is itself a rule,
 * as `floorByFloor` forbids each folder the ones listed after it.
 */
import { readdirSync } from 'node:fs'
import { defineConfig } from 'oxlint'

/** Matches an import of one of the project's folders, however the path is written. */
const from = (folders) => `^(@/|(\\.\\./)+)(${folders})(/|$)`

/**
 * The message is what a person reads when the pattern matches, so it tells what to do instead.
 */
const forbid = (regex, message) => ({ regex, message })

/**
 * One step up passes, as in '../limits'; from two steps on, the path has to start at the project's
 * root.
 */
const farAway = forbid('^\\.\\./\\.\\./', "Write '@/folder/…' for what lies further away than a neighbour.")
/**
 * With `importNames`, only `lazy` is refused, and everything else from React stays open.
 */
const lazyScreens = {
  ...forbid(
    '^react$',
    'Load a screen with `lazyScreen` of the kit: React’s own way holds it back for 300 ms when it first opens.',
  ),
  importNames: ['lazy'],
}
/**
 * For the folders named here, '@/frontend/components/ui/input' passes and 'ui/parts/input'
 * doesn't. Other folders may be entered one level deeper: 'films/player/bar' passes,
 * 'films/player/parts/bar' doesn't. A folder that takes on inner files of its own belongs in the
 * first group.
 */
const privateFiles = forbid(
  '^@/frontend/components/((ui|entity-marks|shortcuts|lore|canvas-surface|wiki|workflows|production)/[^/]+|[^/]+/[^/]+/[^/]+)/',
  'Files in a subfolder belong to their subsystem. Import from the top of its folder.',
)
/**
 * Matches what lies directly in `account`, and any path below lib with a part that begins with
 * 'use-'. A type import vanishes when the code is built, so it brings no hook along.
 */
const hooks = {
  ...forbid(
    '^@/frontend/lib/(account/[^/]+$|(.*/)?use-)',
    'These are hooks of the Studio: write `import type`, or move what both need into a module of its own.',
  ),
  allowTypeImports: true,
}
/**
 * Shared by the service in `cloud` and by the cut-renderer. Unlike the host's rules, these leave
 * frontend/lib open, except for its hooks.
 */
const serviceImports = [
  forbid(
    from('src|shell|studio|renderer|frontend/(components|app|copy)'),
    'Only the plain documents and record types of frontend/lib may be used here.',
  ),
  hooks,
]

/** What the areas of the host may import of the rest. */
const areaImports = [
  forbid(
    `${from('src/main')}|^\\.\\./main/`,
    'src/main brings the areas together; pass what an area needs as an argument.',
  ),
  forbid(from('shell|cloud|cut-renderer'), 'Take a function as an argument; only src/main knows the shell.'),
]

/** The folders of `folder` except those named, for a pattern. */
const othersIn = (folder, names) =>
  readdirSync(new URL(folder, import.meta.url))
    .filter((name) => !name.includes('.') && !names.includes(name))
    .join('|')

/** All of the front end but some folders of `lib`, and `text`: by it the host marks what the Studio translates. */
const frontEndBut = (...folders) => {
  // `language` can't be forbidden as a whole, since `text` has to pass. So the folder is left out
  // of the first list and its other files are spelled out; whatever follows the first dot of a
  // name is cut off, which makes 'text.test.ts' count as `text` too.
  const language = readdirSync(new URL('frontend/lib/language', import.meta.url))
  const others = language.map((file) => file.split('.')[0]).filter((file) => file !== 'text')
  return (
    `frontend/(components|app|copy)|frontend/lib/(${othersIn('frontend/lib', ['language', ...folders])})|` +
    `frontend/lib/language/(${others.join('|')})|studio|renderer`
  )
}
const frontEnd = forbid(from(frontEndBut()), 'Of the front end, the host imports only `text`.')

/** What a film plays is decided once, for the preview and for every export. */
const allButCuts = forbid(
  from(`${frontEndBut('films')}|frontend/lib/films/(${othersIn('frontend/lib/films', ['cut-document'])})`),
  'Of the front end, exports import only `text` and the plain Cut document.',
)

/**
 * The bare 'components' and 'app' catch relative paths: from frontend/copy, a screen is reached as
 * '../components/…', without 'frontend' in it.
 */
const noScreens = forbid(
  from('src|shell|cloud|cut-renderer|studio|renderer|frontend/(components|app)|components|app'),
  'Shared logic knows no screens.',
)

/**
 * frontend/app is forbidden here because pages are built from components, and an import back would
 * close a circle.
 */
const screenImports = [
  privateFiles,
  forbid(
    from('src|shell|cloud|cut-renderer|studio|renderer|frontend/app'),
    'Screens use frontend/lib, frontend/copy and other components.',
  ),
]

/** Folders from the ground up. Each builds on those before it; only what loads lazily may lie behind. */
const floors = {
  'frontend/lib':
    'values language styling errors api session cache navigation history autosave space live-voice records media ' +
    'studio-frame wiki worlds writing sets making account books films library workflows production ravo',
  'frontend/components':
    'ui entity-marks shortcuts canvas-surface media lore sets making studio-frame wiki account writing library ' +
    'workflows worlds films production books ravo',
  cloud:
    'records artists sessions jobs requests wiki media making workflows writing books worlds films sets library account ' +
    'production ravo sample-universe',
}

/** One rule for each folder of a place: `patterns`, and nothing from the floors above. */
function floorByFloor(place, ...patterns) {
  // A folder's place in this list is its floor. In `cloud`, a file of `media` may import
  // '../wiki/…', which comes before it, but not '../making/…', which comes right after.
  const folders = floors[place].split(' ')
  // Stops the linter from starting while a folder on disk is missing from `floors`; otherwise that
  // folder would get no rule, and no other folder would be kept from importing it.
  const homeless = othersIn(place, folders)
  if (homeless) throw new Error(`Give ${place}/${homeless} a floor in oxlint.config.mjs.`)
  return folders.map((folder, floor) => {
    // The top folder has nothing above it, and the word fills the group that would be empty.
    const above = folders.slice(floor + 1).join('|') || 'nothing'
    // Only '../' and the full path need a match, as longer relative paths are refused by `farAway`
    // already.
    const tooHigh = forbid(
      `^(\\.\\./|@/${place}/)(${above})/`,
      'That folder lies on a floor above. Move what both need down, or load it lazily.',
    )
    return imports([`${place}/${folder}/**`], ...patterns, tooHigh)
  })
}

/**
 * The two general patterns go into each list, because a rule set by an override stands in place of
 * an earlier one for the same files and doesn't add to it.
 */
function imports(files, ...patterns) {
  return {
    files,
    rules: { 'no-restricted-imports': ['error', { patterns: [farAway, lazyScreens, ...patterns] }] },
  }
}

export default defineConfig({
  plugins: ['typescript', 'import', 'react', 'unicorn', 'oxc', 'promise'],
  categories: { correctness: 'error', suspicious: 'error' },
  ignorePatterns: ['studio-build', 'out', '.local'],
  options: { typeAware: true },
  rules: {
    'import/no-cycle': ['error', { ignoreTypes: false }],
    'import/no-unassigned-import': 'off',
    'no-console': 'off',
    'no-shadow': 'off',
    'react/react-in-jsx-scope': 'off',
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'typescript/no-explicit-any': 'error',
    'typescript/no-floating-promises': 'error',
    'typescript/no-non-null-assertion': 'error',
    'typescript/no-unsafe-type-assertion': 'off',
    'typescript/consistent-type-imports': 'error',
    'unicorn/no-array-sort': 'off',
    'unicorn/no-array-reverse': 'off',
  },
  overrides: [
    {
      files: ['frontend/**'],
      excludeFiles: ['frontend/lib/api/**', '**/*.test.*'],
      rules: {
        'no-restricted-globals': [
          'error',
          { name: 'fetch', message: 'Ask the service through a request function of frontend/lib/api.' },
        ],
      },
    },
    {
      files: ['cloud/artists/{pictures,seeing,sounds}/**', 'frontend/lib/making/masks/**'],
      rules: {
        // Drawing and playing are arithmetic on long rows of numbers, where a check of each would hide the formula.
        'typescript/no-non-null-assertion': 'off',
        // The shape of a hill reads best beside the hill.
        'unicorn/consistent-function-scoping': 'off',
      },
    },
    imports(['settings/**'], forbid('.', 'Settings import nothing.')),
    imports(
      ['shell/**'],
      forbid(
        from('settings|src|cloud|cut-renderer|frontend|studio|renderer|scripts'),
        'The shell knows nothing of the product.',
      ),
    ),
    imports(
      ['src/main/**'],
      frontEnd,
      forbid(from('cloud|cut-renderer'), 'The host starts other programs; it never imports them.'),
    ),
    imports(['src/!(main)/**'], frontEnd, ...areaImports),
    imports(['src/cut-render/**'], allButCuts, ...areaImports),
    imports(['cloud/*.ts', 'cut-renderer/**'], ...serviceImports),
    ...floorByFloor('cloud', ...serviceImports),
    imports(['frontend/copy/**'], noScreens),
    ...floorByFloor('frontend/lib', noScreens),
    ...floorByFloor('frontend/components', ...screenImports),
    imports(
      ['frontend/app/**'],
      privateFiles,
      forbid(
        from('src|shell|cloud|cut-renderer|studio|renderer|frontend/app'),
        'No page imports another page; share through components or lib.',
      ),
    ),
    imports(
      ['studio/**'],
      privateFiles,
      forbid(from('src|shell|cloud|cut-renderer'), 'The Studio talks to the host only through its bridges.'),
    ),
  ],
})
