/** The colour of a price on a button: red if the player can't pay it. */
export const priceColour = (isEnough: boolean): string => (isEnough ? '#ffffff' : '#ff8a78');
