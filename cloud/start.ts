import { port } from './port'
import { claimFolder } from './records/claim-folder'
import { startCloud } from './server'

// What fails with nobody waiting for it must not end the service for everybody.
process.on('uncaughtException', (failure) => console.error(failure))
// Started as a part of something larger, the service ends with it.
process.once('disconnect', () => process.exit())

const dataFolder = process.env.DATA_DIR || '.local/cloud'

try {
  // Two would take each other's work for their own.
  if (!claimFolder(dataFolder)) {
    console.error(`The local service runs already, with the data in ${dataFolder}.`)
    process.exit(1)
  }
  const cloud = await startCloud({ port, dataFolder, studioFolder: process.env.STUDIO_DIR })
  console.log(cloud.address)
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void cloud.close().then(() => process.exit()))
  }
} catch (error) {
  console.error(sentenceOf(error))
  process.exit(1)
}

function sentenceOf(error: unknown): string {
  const { code, syscall, message } = error as NodeJS.ErrnoException
  if (code === 'EADDRINUSE') {
    return `Port ${port} is taken. Stop the program that uses it, or set PORT to another number.`
  }
  if (code === 'EACCES' && syscall === 'listen')
    return `The service may not use port ${port}. Set PORT to a number above 1023.`
  if (code === 'ERR_SOCKET_BAD_PORT') return 'PORT must be a number from 0 to 65535.'
  return `The local service could not start: ${message}. Its data lies in ${dataFolder}.`
}
