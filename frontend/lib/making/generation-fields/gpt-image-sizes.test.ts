/*
 * Checks that typedEdge gives nothing below 512, keeps 1000 and caps at 3840.
 */
import { expect, it } from 'vitest'
import { typedEdge } from './gpt-image-sizes'

it.each([
  ['', undefined],
  ['51', undefined],
  ['1000', 1000],
  ['10000', 3840],
])('"%s" is a length of %s', (typed, length) => expect(typedEdge(typed)).toBe(length))
