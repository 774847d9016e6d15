/** Where the recogniser's English lies, if it is installed. */
export const speechModel = '/usr/share/pocketsphinx/model/en-us'
