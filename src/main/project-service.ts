import { once } from 'node:events'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { type AddressInfo, createServer } from 'node:net'
import { join } from 'node:path'
import { runService } from './local-service'

/** Where a project keeps the local service of the package that was made from it last. */
export const packagedService = 'out/packaged-service'

interface ProjectServiceOptions {
  /** The project from which the package was made. */
  project: string
  /** Gets what the service stores. */
  userData: string
  /** Holds the built Studio, which the service shows to browsers. */
  studioFolder: string
}

/** The local service for a package that has no other. Its data is the person's own, apart from the project's. */
export async function projectService({ project, userData, studioFolder }: ProjectServiceOptions) {
  const program = join(project, packagedService, 'start.js')
  if (!existsSync(program)) {
    throw new Error(
      `It works with the project in ${project}, whose service isn’t there any more. ` +
        'Move the project back, or run “npm run package” in it and use the program that this makes.',
    )
  }
  // Links to published films name the port, so it stays the same. While another program has it, any other serves.
  const portFile = join(userData, 'cloud-port')
  const keptPort = readPort(portFile)
  const port = (await freePort(keptPort)) ?? (await freePort(0))

  return {
    origin: `http://127.0.0.1:${port}`,
    start() {
      if (!keptPort) writeFileSync(portFile, String(port))
      const environment = {
        ...process.env,
        PORT: String(port),
        DATA_DIR: join(userData, 'cloud'),
        STUDIO_DIR: studioFolder,
      }
      return runService({ program, folder: project, environment })
    },
  }
}

/** 0 before the first start. */
function readPort(file: string): number {
  return existsSync(file) ? Number(readFileSync(file, 'utf8')) || 0 : 0
}

/** Null when another program listens there. 0 lets the system choose. */
async function freePort(wanted: number): Promise<number | null> {
  const server = createServer().listen(wanted, '127.0.0.1')
  try {
    await once(server, 'listening')
    return (server.address() as AddressInfo).port
  } catch {
    return null
  } finally {
    server.close()
  }
}
