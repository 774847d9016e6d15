import { readdirSync } from 'node:fs'
import { defineConfig } from 'oxlint'

/** Matches an import of one of the project's folders, however the path is written. */
const from = (folders) => `^(@/|(\\.\\./)+)(${folders})(/|$)`

const forbid = (regex, message) => ({ regex, message })

const farAway = forbid('^\\.\\./\\.\\./', "Write '@/folder/…' for what lies further away than a neighbour.")
const lazyScreens = {
  ...forbid(
    '^react$',
    'Load a screen with `lazyScreen` of the kit: React’s own way holds it back for 300 ms when it first opens.',
  ),
  importNames: ['lazy'],
}
const privateFiles = forbid(
  '^@/frontend/components/[^/]+/[^/]+/',
  'Files in a subfolder belong to their subsystem. Import from the top of its folder.',
)
const hooks = {
  ...forbid(
    '^@/frontend/lib/(account/|(.*/)?use-)',
    'These are hooks of the Studio: write `import type`, or move what both need into a module of its own.',
  ),
  allowTypeImports: true,
}
const frontEnd = forbid(from('frontend|studio|renderer'), 'The host never imports the front end.')

/** What the areas of the host may import of the rest. */
const areaImports = [
  forbid(
    `${from('src/main')}|^\\.\\./main/`,
    'src/main brings the areas together; pass what an area needs as an argument.',
  ),
  forbid(from('shell|cloud|cut-renderer'), 'Take a function as an argument; only src/main knows the shell.'),
]

/** The folders of frontend/lib that all others build on. */
const base = ['api', 'cache', 'errors', 'language', 'session', 'navigation', 'styling', 'values']

/** The folders of `folder` except those named, for a pattern. */
const othersIn = (folder, names) =>
  readdirSync(new URL(folder, import.meta.url))
    .filter((name) => !names.includes(name))
    .join('|')

/** What a film plays is decided once, for the preview and for every export. */
const allButCuts = forbid(
  from(
    `frontend/(components|app|copy)|frontend/lib/(${othersIn('frontend/lib', ['cut-document'])})|studio|renderer`,
  ),
  'Of the front end, exports import only the plain Cut document.',
)

const noScreens = forbid(
  from('src|shell|cloud|cut-renderer|studio|renderer|frontend/(components|app)|components|app'),
  'Shared logic knows no screens.',
)

const screenImports = [
  privateFiles,
  forbid(
    from('src|shell|cloud|cut-renderer|studio|renderer|frontend/app'),
    'Screens use frontend/lib, frontend/copy and other components.',
  ),
]

/**
 * The folders of frontend/components, floor by floor. Each builds on its own floor and on those below; only what loads
 * lazily may lie above.
 */
const componentFloors = Object.values({
  kit: 'ui',
  'signs and keys': 'entity-marks shortcuts',
  media:
    'lore media media-details media-inputs media-pickers media-players media-viewers rigging timelines video-tools viewers-3d',
  'making with AI':
    'ai-generate camera-paths cut-out generation-fields generation-panel lip-sync prompt-editor prompt-fields ' +
    'prompt-library prompt-templates set-layout set-workspace splat-stage structured-prompts ' +
    'studios',
  'the frame around every page':
    'admin breadcrumbs canvas-surface card-reveal launcher page-guides public-pages route-switch settings sign-in ' +
    'studio-layout support wiki',
  'pages as they are printed': 'pages',
  writing:
    'chapter-script chapter-writer entity-references outlines panel-scripts scene-writer text-editor writer-frame ' +
    'writing',
  'collected media': 'ai-generations collections inbox media-gallery voices',
  'story worlds':
    'assets character-chat entity-3d entity-chrome entity-media entity-pages home project-pages relationship-graph ' +
    'shelves universes workflow-canvas world-building',
  films:
    'clip-batches compositions direct-shot final-cuts keyframe-sheets movies production scene-stages scenes ' +
    'sequence-plans sequence-timeline ' +
    'composition-update cut-editor cut-export cut-media cut-panels cut-preview cut-timeline frame-tools ' +
    'shot-generation shot-inspector storyboard take-review',
  books: 'book-production books page-editor reader',
  'Ravo, who stands beside them all':
    'ravo ravo-composer ravo-history ravo-messages ravo-proposals ravo-voice',
}).map((folders) => folders.split(' '))

const homeless = othersIn('frontend/components', componentFloors.flat())
if (homeless) throw new Error(`Give frontend/components/${homeless} a floor in oxlint.config.mjs.`)

function foldersAbove(floor) {
  const above = componentFloors.slice(floor + 1).flat()
  if (above.length === 0) return []
  return [
    forbid(
      `^(\\.\\./|@/frontend/components/)(${above.join('|')})/`,
      'That folder lies on a floor above. Move what both need down, or load it lazily.',
    ),
  ]
}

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
    imports(
      ['cloud/**', 'cut-renderer/**'],
      forbid(
        from('src|shell|studio|renderer|frontend/(components|app|copy)'),
        'Only the plain documents and record types of frontend/lib may be used here.',
      ),
      hooks,
    ),
    imports(['frontend/lib/**', 'frontend/copy/**'], noScreens),
    imports(
      [`frontend/lib/{${base.join(',')}}/**`],
      noScreens,
      forbid(
        `^(\\.\\./|@/frontend/lib/)(${othersIn('frontend/lib', base)})/`,
        'This folder knows no records. What concerns one kind of record lies in the folder of that record.',
      ),
    ),
    ...componentFloors.map((folders, floor) =>
      imports(
        folders.map((folder) => `frontend/components/${folder}/**`),
        ...screenImports,
        ...foldersAbove(floor),
      ),
    ),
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
