/** The window event by which any page hands the assistant a question. */
export const askRavoEventName = 'tembrel:ask-ravo'
