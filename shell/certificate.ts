/*
 * Builds a self-signed X.509 certificate by nesting DER values, because `node:crypto` makes keys
 * and signatures but no certificates. Small helpers wrap content in a tag and a length, innermost
 * first. `createCertificate` joins the results, signs them with a fresh private key and returns
 * key and certificate as PEM.
 */
import { createHash, createSign, generateKeyPairSync, randomBytes } from 'node:crypto'

export interface Certificate {
  key: string
  cert: string
  /** By which the window recognises the key: SHA-256 of the public key, in base64. */
  fingerprint: string
}

// The few forms of DER (the binary notation of certificates) that a self-signed certificate needs.
const tag = { integer: 2, bits: 3, octets: 4, oid: 6, text: 12, time: 23, sequence: 48, set: 49 } as const
const explicit = (number: number) => 0xa0 + number

function der(type: number, ...parts: Buffer[]): Buffer {
  const content = Buffer.concat(parts)
  const length = content.length
  // Short lengths take one byte; longer ones follow a byte that counts them, so 300 becomes 0x82,
  // 1, 44. Content must stay below 65,536 bytes.
  const size = length < 128 ? [length] : length < 256 ? [0x81, length] : [0x82, length >> 8, length & 255]
  return Buffer.concat([Buffer.from([type, ...size]), content])
}

const sequence = (...parts: Buffer[]) => der(tag.sequence, ...parts)
const oid = (hex: string) => der(tag.oid, Buffer.from(hex, 'hex'))
/**
 * The leading zero says that no bits of the last byte are unused.
 */
const bits = (content: Buffer) => der(tag.bits, Buffer.from([0]), content)
/**
 * This type of time has a two-digit year, so the slice drops the century and the milliseconds.
 */
const time = (date: Date) =>
  der(tag.time, Buffer.from(`${date.toISOString().replace(/[-:T]/g, '').slice(2, 14)}Z`))

const ecdsaWithSha256 = oid('2a8648ce3d040302')
const commonName = oid('550403')
const subjectAltName = oid('551d11')
const dnsName = 0x82
const day = 86_400_000

/** A certificate for one host and one run, signed by itself: the window is told its fingerprint. */
export function createCertificate(host: string): Certificate {
  const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'prime256v1' })
  const publicKeyInfo = publicKey.export({ type: 'spki', format: 'der' })
  const name = sequence(der(tag.set, sequence(commonName, der(tag.text, Buffer.from(host)))))
  const names = sequence(subjectAltName, der(tag.octets, sequence(der(dnsName, Buffer.from(host)))))
  // A first byte of 1 keeps the number positive, whatever the random bytes are.
  const serial = Buffer.concat([Buffer.from([1]), randomBytes(15)])

  // The order is fixed by the standard. `name` stands twice, as issuer and as subject, and the 2
  // means version 3, which extensions need.
  const content = sequence(
    der(explicit(0), der(tag.integer, Buffer.from([2]))),
    der(tag.integer, serial),
    sequence(ecdsaWithSha256),
    name,
    sequence(time(new Date(Date.now() - day)), time(new Date(Date.now() + 365 * day))),
    name,
    publicKeyInfo,
    der(explicit(3), sequence(names)),
  )
  // The signature covers exactly these bytes, so the same buffer must go into the certificate.
  const signature = createSign('sha256').update(content).sign(privateKey)
  const certificate = sequence(content, sequence(ecdsaWithSha256), bits(signature)).toString('base64')

  return {
    key: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
    cert: `-----BEGIN CERTIFICATE-----\n${certificate}\n-----END CERTIFICATE-----\n`,
    fingerprint: createHash('sha256').update(publicKeyInfo).digest('base64'),
  }
}
