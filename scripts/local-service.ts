import { applicationFolder } from '@/src/main/invocation'
import { runService } from '@/src/main/local-service'
import { buildService, builtService } from './build-service'

/** Runs the project's local cloud service, which ends with this process. Gives its address. */
export async function startService(): Promise<string> {
  await buildService()
  return runService({ program: builtService, folder: applicationFolder, environment: process.env })
}
