/*
 * Checks findDoubts against one small German catalogue, whose texts are each compared with the
 * names that the same catalogue gives.
 */
import { expect, test } from 'vitest'
import { findDoubts } from './copy-doubts'

test('finds a control or thing that a translation calls by another name', () => {
  const copy = {
    Book: 'Buch',
    'Edit script': 'Drehbuch bearbeiten',
    Settings: 'Einstellungen',
    'Choose Edit script to begin.': 'Wähle „Drehbuch bearbeiten“, um zu beginnen.',
    'Disconnect it in Settings.': 'Trenne es in den Optionen.',
    'Open the books of a world': 'Die Werke einer Welt öffnen',
    'Settings of the book': 'Einstellungen des Buchs',
  }
  const doubts = Object.keys(copy).map((text) => findDoubts(text, copy, ['Book']))
  // In the order of the keys: “Optionen” lacks the stem "einstel", “Werke” lacks "buch", but
  // “Buchs” holds it.
  expect(doubts).toEqual([[], [], [], [], ['“Settings” is “Einstellungen”'], ['“Book” is “Buch”'], []])
})
