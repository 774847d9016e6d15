/*
 * Offers the four page jobs to the crew that print.ts opens under this module's path.
 */
import { loadTitleFonts } from '@/cut-renderer/title-fonts'
import { serveCrew } from './crew-member'
import { findOverflows } from './printing/find-overflows'
import { letterPage } from './printing/letter-page'
import { printBook } from './printing/print-book'
import { showPage } from './printing/show-page'

const printing = { findOverflows, letterPage, printBook, showPage }

export type Printing = typeof printing

// Comes before serving, so that no job measures or paints letters without these fonts.
loadTitleFonts()
serveCrew(printing)
