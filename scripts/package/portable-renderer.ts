import { copyFile, cp, mkdir, readdir, writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { buildRenderProgram } from '@/cut-renderer/build-program'
import { titleFaces } from '@/cut-renderer/title-fonts'

interface RendererParts {
  /** The Node that runs it. */
  node: string
  /** Packages for the same system. */
  packages: string
}

/** In a package, the Node of the whole program lies one folder up. */
const program = `#!/bin/sh
here=\${0%/*}
[ -x "$here/node" ] && node=$here/node || node=$here/../node
MALLOC_ARENA_MAX=1 exec "$node" --max-semi-space-size=1 "$here/render.mjs"
`

/** Lays the Cut renderer into a folder with all that it needs, so that it runs on machines without this project. */
export async function layRenderer(folder: string, { node, packages }: RendererParts): Promise<void> {
  const fonts = join(folder, 'assets', 'fonts')
  await mkdir(fonts, { recursive: true })
  await Promise.all([
    buildRenderProgram(join(folder, 'render.mjs')),
    writeFile(join(folder, 'tembrel-desktop-render'), program, { mode: 0o755 }),
    copyFile(node, join(folder, 'node')),
    copyCanvas(packages, join(folder, 'node_modules')),
    copyFonts(fonts),
  ])
}

/** The package that draws, and the one with its program for this system. */
async function copyCanvas(from: string, to: string): Promise<void> {
  for (const name of await readdir(join(from, '@napi-rs'))) {
    if (!/^canvas(-|$)/.test(name)) continue
    await cp(join(from, '@napi-rs', name), join(to, '@napi-rs', name), { recursive: true })
  }
}

async function copyFonts(folder: string): Promise<void> {
  const faces = titleFaces().map((face, index) => ({ ...face, file: `${index}-${basename(face.path)}` }))
  await Promise.all(faces.map(({ path, file }) => copyFile(path, join(folder, file))))
  const listed = faces.map(({ file, family, weight, style }) => ({ path: file, family, weight, style }))
  await writeFile(join(folder, 'faces.json'), JSON.stringify(listed))
}
