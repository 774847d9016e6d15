/*
 * Puts the service together and runs it. The data folder comes first, then the database, and on
 * these rest the sessions, the doorkeeper, the media folder and the job runner, which are handed
 * to the functions that mount routes on a single Fastify app. Listening comes last, so no request
 * arrives before its route exists. The caller gets the address and a `close` that takes things
 * down in the reverse order.
 */
import { mkdirSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import multipart from '@fastify/multipart'
import Fastify, { type FastifyInstance } from 'fastify'
import { guardAdministration } from './account/admin/guard'
import { families } from './all-families'
import { allJobKinds } from './all-job-kinds'
import { mountBatch } from './batch'
import { mountPosts } from './films/sharing/post-routes'
import type { Job } from './jobs/job-kind'
import { JobRunner } from './jobs/job-runner'
import { mountLogin } from './login-routes'
import { mountMedia } from './media/media-routes'
import { deleteRemovedFiles } from './media/removed-files'
import { deleteStrayFilesLater } from './media/stray-files'
import { mountFamilies, sendRefusal } from './mount-routes'
import { keepProducing } from './production/keep-producing'
import { openDatabase } from './records/database'
import { MediaFolder } from './records/media-folder'
import { asRefusal, notFound } from './records/refusal'
import { deleteTemporaryFiles } from './records/temporary-files'
import { checkOrigin } from './requests/own-origin'
import { readBodies } from './requests/request-bodies'
import { browserSessions } from './sessions/browser-sessions'
import { type ConnectionLists, createDoorkeeper } from './sessions/doorkeeper'
import { mountSession } from './sessions/session-routes'
import { mountStudio } from './studio-pages'

export interface CloudOptions {
  /** 0 lets the system choose. */
  port: number
  /** Holds all records and media; made when missing. */
  dataFolder: string
  /** The built Studio, shown at `/studio`. */
  studioFolder?: string
  /** Serves https in place of http. */
  tls?: { key: string | Buffer; cert: string | Buffer }
  /** A test waits or throws here: the job then runs later, or fails. */
  beforeJob?: (job: Job) => unknown
  /** A test says here who connects. */
  connectionLists?: ConnectionLists
}

export interface RunningCloud {
  origin: string
  /** What the account that runs the service opens in a browser. It may carry a key, which is for nobody else. */
  address: string
  close(): Promise<void>
}

const builtStudio = fileURLToPath(new URL('../studio-build', import.meta.url))
/**
 * 64 MiB, or 67,108,864 bytes; Fastify refuses a larger body.
 */
const largestRecord = 64 * 1024 * 1024

/** Starts the service on the loopback address, where only this machine reaches it. */
export async function startCloud({
  port,
  dataFolder,
  tls,
  studioFolder = builtStudio,
  beforeJob,
  connectionLists,
}: CloudOptions): Promise<RunningCloud> {
  // The mode applies only to a folder that is made here; one that exists already keeps its own.
  mkdirSync(dataFolder, { recursive: true, mode: 0o700 })
  const database = openDatabase(dataFolder)
  // The same condition decides on https below. The two must agree, because the cookie’s name and
  // its `Secure` mark depend on it.
  const sessions = browserSessions(database, tls !== undefined)
  const doorkeeper = createDoorkeeper(dataFolder, connectionLists)
  const media = new MediaFolder(join(dataFolder, 'media'))
  const jobs = new JobRunner({
    database,
    media,
    workFolder: resolve(dataFolder, 'work'),
    kinds: allJobKinds,
    beforeJob,
  })

  const app = Fastify({
    https: tls ?? null,
    bodyLimit: largestRecord,
    forceCloseConnections: true,
  }) as unknown as FastifyInstance
  readBodies(app)
  void app.register(multipart)
  // Runs before the body is read, so a request from a wrong origin costs no upload. What
  // `checkOrigin` throws reaches the error handler below.
  app.addHook('onRequest', async ({ method, protocol, headers }) => {
    checkOrigin({ method, protocol, host: headers.host, origin: headers.origin })
  })
  guardAdministration(app, sessions)
  app.setErrorHandler((error: { headers?: Record<string, string> }, _request, reply) =>
    sendRefusal(reply.headers(error.headers ?? {}), asRefusal(error)),
  )
  app.setNotFoundHandler((_request, reply) => sendRefusal(reply, notFound('page')))
  mountLogin(app, { database, sessions, media, doorkeeper })
  mountSession(app, { database, sessions, doorkeeper })
  mountMedia(app, { media, sessions, database })
  mountPosts(app, { media, sessions, database })
  deleteRemovedFiles(app, database, media)
  deleteStrayFilesLater(app, database, media)
  deleteTemporaryFiles(app, media)
  mountBatch(app)
  mountStudio(app, studioFolder)
  mountFamilies(app, families, { database, sessions, media, jobs })
  // `listen` waits for this hook, so resuming comes before the first request.
  app.addHook('onReady', async () => jobs.resume())
  keepProducing(app, database, jobs)

  // The order matters: requests end first, then the jobs, and the database closes last because
  // both may still use it until then.
  const close = async () => {
    await app.close()
    await jobs.stop()
    database.close()
  }
  try {
    // With port 0 the origin that comes back contains the port the system chose.
    const origin = await app.listen({ port, host: '127.0.0.1' })
    return { origin, address: doorkeeper.key ? `${origin}/login?key=${doorkeeper.key}` : origin, close }
  } catch (error) {
    // A taken port fails here, when jobs may already have been resumed, so they are stopped and
    // the database is closed before the error goes on.
    await close()
    throw error
  }
}
