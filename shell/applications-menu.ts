import { execFile } from 'node:child_process'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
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
  const folder = join(environment.XDG_DATA_HOME || join(homedir(), '.local/share'), 'applications')
  const name = `${entry.id}.desktop`
  const content = menuEntryText(entry)
  const present = await readFile(join(folder, name), 'utf8').catch(() => '')
  if (present !== content) {
    await mkdir(folder, { recursive: true })
    // Desktops read the entry as soon as it changes.
    await writeFile(join(folder, `.${name}`), content)
    await rename(join(folder, `.${name}`), join(folder, name))
  }
  await openAddressesWith(name, entry.scheme, environment)
}

async function openAddressesWith(name: string, scheme: string, env: NodeJS.ProcessEnv): Promise<void> {
  const type = `x-scheme-handler/${scheme}`
  const ask = (...args: string[]) => promisify(execFile)('xdg-mime', args, { env })
  const { stdout } = await ask('query', 'default', type)
  if (stdout.trim() !== name) await ask('default', name, type)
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

/** A program in a command line. Quotes only where they are needed: `xdg-open` knows none. */
function quoted(program: string): string {
  if (/^[\w/.+@:,-]+$/.test(program)) return program
  return escaped(`"${program.replace(/["`$\\]/g, '\\$&').replaceAll('%', '%%')}"`)
}
