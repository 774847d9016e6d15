/*
 * Checks the gate's verdict on request headers. Every row lays its changes over the headers of a
 * request that passes, so a refusal comes from what the row names.
 */
import { expect, it } from 'vitest'
import { type Entry, entryOf } from './origin-gate'

const window = {
  ':method': 'GET',
  ':authority': 'app.x.localhost',
  cookie: 'other=1; __Host-run=secret',
  'sec-fetch-site': 'same-origin',
  'sec-fetch-dest': 'empty',
}
/**
 * The undefined cookie overrides the one of `window` when spread over it.
 */
const firstPage = { cookie: undefined, 'sec-fetch-site': 'none', 'sec-fetch-dest': 'document' }

it.each<[string, Entry, Record<string, string | undefined>]>([
  ['the window', 'pass', {}],
  ['the window, naming its origin', 'pass', { origin: 'https://app.x.localhost' }],
  ['a program without the cookie', 'refuse', { cookie: undefined, 'sec-fetch-site': undefined }],
  ['a program that guesses', 'refuse', { cookie: '__Host-run=secreT' }],
  ['another host name', 'refuse', { ':authority': 'localhost:443' }],
  ['a foreign page', 'refuse', { 'sec-fetch-site': 'cross-site' }],
  ['a page of a neighbouring host', 'refuse', { 'sec-fetch-site': 'same-site' }],
  ['a frame without an origin', 'refuse', { origin: 'null' }],
  ['a service worker', 'refuse', { 'service-worker': 'script' }],
  ['the first page', 'hold', firstPage],
  ['a first request that writes', 'refuse', { ...firstPage, ':method': 'POST' }],
  ['a first request from a foreign page', 'refuse', { ...firstPage, 'sec-fetch-site': 'cross-site' }],
])('%s: %s', (_, entry, change) => {
  expect(entryOf({ ...window, ...change }, new Set(['app.x.localhost']), 'secret')).toBe(entry)
})
