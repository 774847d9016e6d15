import { fileURLToPath } from 'node:url'

/** Holds the project, and what its runs keep in `.local`. */
export const applicationFolder = fileURLToPath(new URL('../..', import.meta.url))

export const userDataFolder = fileURLToPath(new URL('../../.local/desktop', import.meta.url))

/** The `tembrel://` address that this start was asked to open, if any. */
export const deepLink = process.argv.find((argument) => argument.startsWith('tembrel:')) ?? ''
