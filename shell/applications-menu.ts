import { execFile } from 'node:child_process'
import { mkdir, readFile, readlink, rename, rm, symlink, writeFile } from 'node:fs/promises'
import { homedir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'

export interface MenuEntry {
  /** What desktops know the program by, also its windows. */
  id: string
  name: string
  comment: string
  categories: string[]
  /** Paths of the program and its picture. */
  program: string
  icon: string
  /** The program opens addresses that begin with this. */
  scheme: string
  actions: { id: string; name: string; argument: string }[]
}

/** Writes the program into the applications menu of a Linux desktop, unless it stands there already. */
export async function addToApplicationsMenu(entry: MenuEntry, environment: NodeJS.ProcessEnv): Promise<void> {
  const data = environment.XDG_DATA_HOME || join(homedir(), '.local/share')
  const folder = join(data, 'applications')
  await mkdir(folder, { recursive: true })
  const name = `${entry.id}.desktop`
  const program = await plainPath(entry.program, join(data, entry.id))
  const content = menuEntryText({ ...entry, program })
  const present = await readFile(join(folder, name), 'utf8').catch(() => '')
  if (present !== content) {
    // Desktops read the entry as soon as it changes.
    await writeFile(join(folder, `.${name}`), content)
    await rename(join(folder, `.${name}`), join(folder, name))
  }
  // Asked for the default, `xdg-mime` already names whatever could be it. Desktops follow only what was set.
  const type = `x-scheme-handler/${entry.scheme}`
  await promisify(execFile)('xdg-mime', ['default', name, type], { env: environment })
}

/**
 * Outside of the large desktops, `xdg-open` takes no quotes. So a program whose path needs some is started by a link, if
 * that needs none.
 */
async function plainPath(program: string, link: string): Promise<string> {
  if (isPlain(program) || !isPlain(link)) return program
  if ((await readlink(link).catch(() => '')) !== program) {
    await rm(link, { force: true })
    await symlink(program, link)
  }
  return link
}

export function menuEntryText({
  id,
  name,
  comment,
  categories,
  program,
  icon,
  scheme,
  actions,
}: MenuEntry): string {
  const lines = [
    '[Desktop Entry]',
    'Type=Application',
    `Name=${name}`,
    `Comment=${comment}`,
    `Exec=${quoted(program)} %u`,
    `Icon=${escaped(icon)}`,
    `Categories=${categories.join(';')};`,
    `MimeType=x-scheme-handler/${scheme};`,
    `StartupWMClass=${id}`,
    `Actions=${actions.map((action) => action.id).join(';')};`,
    ...actions.flatMap((action) => [
      '',
      `[Desktop Action ${action.id}]`,
      `Name=${action.name}`,
      `Exec=${quoted(program)} ${action.argument}`,
    ]),
  ]
  return `${lines.join('\n')}\n`
}

const escaped = (text: string) => text.replaceAll('\\', '\\\\')

const isPlain = (path: string) => /^[\w/.+@:,-]+$/.test(path)

/** A program in a command line. */
function quoted(program: string): string {
  if (isPlain(program)) return program
  return escaped(`"${program.replace(/["`$\\]/g, '\\$&').replaceAll('%', '%%')}"`)
}
