/*
 * Updates a small installed program in a temporary folder, with real signatures, real ZIP files
 * and a shell script as the program to start. Packages, signatures and the feed come from a table
 * in memory instead of a network. A test fetches, installs, and then looks at which folders are
 * left and which version the `current` file names.
 */
import { generateKeyPairSync, sign } from 'node:crypto'
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { expect, onTestFinished, test, vi } from 'vitest'
import { ZipFile } from 'yazl'
import { packageUpdater } from './package-updater'

const { privateKey, publicKey } = generateKeyPairSync('ed25519')
const updateKey = String(publicKey.export({ type: 'spki', format: 'pem' }))

/** A package whose program only names its version. */
function pack(version: string, script = `echo ${version}`): Promise<Buffer> {
  const zip = new ZipFile()
  // The mode marks a regular file that may be executed; the updater runs `start` before it accepts
  // a version.
  zip.addBuffer(Buffer.from(`#!/bin/sh\n${script}\n`), `program/versions/${version}/start`, {
    mode: 0o100755,
  })
  zip.addBuffer(Buffer.from(version), `program/versions/${version}/pages/index.html`)
  zip.end()
  return buffer(zip.outputStream)
}

const feed = JSON.stringify({
  currentRelease: '1.1.0',
  releases: [{ version: '1.1.0', updateTo: { version: '1.1.0', url: 'https://updates.example/new.zip' } }],
})

/** Version 1.0.0 in a new folder, with a service that offers these files. */
function install(files: Record<string, Buffer | string>) {
  const folder = mkdtempSync(join(tmpdir(), 'installed-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const program = join(folder, 'program')
  const versions = join(program, 'versions')
  const current = join(versions, 'current')
  mkdirSync(join(versions, '1.0.0'), { recursive: true })
  writeFileSync(current, '1.0.0\n')
  const answer = async (address: string) => {
    const file = files[new URL(address).pathname]
    // A path that isn't offered answers 404, which the download turns into an error.
    return new Response(file && new Uint8Array(Buffer.from(file)), { status: file ? 200 : 404 })
  }
  /** The program of somebody who runs this version. */
  const of = (version: string) => {
    // Each call makes an updater with its own memory of what it fetched, while all of them share
    // one folder, like several people with one copy.
    const updater = packageUpdater({ current, version, updateKey }, answer)
    return { ...updater, fetch: () => updater.fetchUpdate('https://updates.example/feed', () => {}) }
  }
  return {
    program,
    versions,
    of,
    ...of('1.0.0'),
    startsNext: () => readFileSync(current, 'utf8').trim(),
  }
}

test('an update takes the place of whatever another one left that was cut off', async () => {
  const zip = await pack('1.1.0')
  const copy = install({ '/feed': feed, '/new.zip': zip, '/new.zip.sig': sign(null, zip, privateKey) })
  // `.unfinished` has to go before the updater can make that folder again, and the old `1.1.0`
  // before the finished folder can take its name.
  for (const left of ['.unfinished', '1.1.0'])
    mkdirSync(join(copy.versions, left, 'half'), { recursive: true })
  writeFileSync(join(copy.versions, '.next'), '1.')

  expect(await copy.fetch()).toBe(true)
  // Fetching only lays the version down; `current` changes when it is installed.
  expect(copy.startsNext()).toBe('1.0.0')
  copy.install()
  expect(copy.startsNext()).toBe('1.1.0')
  expect(readdirSync(copy.versions).sort()).toEqual(['1.0.0', '1.1.0', 'current'])
  expect(readdirSync(join(copy.versions, '1.1.0')).sort()).toEqual(['pages', 'start'])
})

test('whoever shares a copy keeps the version that another one replaced for some days, then takes the new one', async () => {
  const zip = await pack('1.1.0')
  const copy = install({ '/feed': feed, '/new.zip': zip, '/new.zip.sig': sign(null, zip, privateKey) })
  await copy.fetch()
  copy.install()

  const later = copy.of('1.1.0')
  // Nothing is newer than 1.1.0, but this call also puts the first note into the 1.0.0 folder,
  // from which its days are counted.
  expect(await later.fetch()).toBe(false)
  expect(existsSync(join(copy.versions, '1.0.0'))).toBe(true)
  // `current` already names 1.1.0 and its folder exists, so this is true without another download.
  expect(await copy.of('1.0.0').fetch()).toBe(true)

  // Eight days exceed the seven that a replaced version is kept. Only `Date` is faked, so the
  // timers of the download still run.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 8 * 24 * 60 * 60 * 1000 })
  onTestFinished(() => void vi.useRealTimers())
  expect(await later.fetch()).toBe(false)
  expect(existsSync(join(copy.versions, '1.0.0'))).toBe(false)
})

// Apart from the first row the signatures fit, even for the broken files, because they are made
// over the very bytes offered. So those rows must fail at unpacking or at the trial start.
test.each([
  ['is signed by somebody else', () => pack('1.1.0'), generateKeyPairSync('ed25519').privateKey],
  ['is an older version under a new name', () => pack('0.9.0'), privateKey],
  ['does not start here', () => pack('1.1.0', 'exit 1'), privateKey],
  ['is no ZIP', async () => Buffer.from('PK'), privateKey],
  ['is cut off', async () => (await pack('1.1.0')).subarray(0, 200), privateKey],
])('an update that %s changes nothing', async (_, make, key) => {
  const zip = await make()
  const copy = install({ '/feed': feed, '/new.zip': zip, '/new.zip.sig': sign(null, zip, key) })
  await expect(copy.fetch()).rejects.toThrow()
  // After a failed fetch this must do nothing, or `current` would name a version that isn't there.
  copy.install()
  expect(copy.startsNext()).toBe('1.0.0')
  expect(readdirSync(copy.versions).sort()).toEqual(['1.0.0', 'current'])
})

test('a program that was moved while it runs is not made anew at its former place', async () => {
  const zip = await pack('1.1.0')
  const copy = install({ '/feed': feed, '/new.zip': zip, '/new.zip.sig': sign(null, zip, privateKey) })
  // The updater still holds the old path. Its `mkdir` makes no parents, so it fails quietly and
  // listing the folder then rejects.
  renameSync(copy.program, `${copy.program} elsewhere`)
  await expect(copy.fetch()).rejects.toThrow()
  expect(existsSync(copy.program)).toBe(false)
})
