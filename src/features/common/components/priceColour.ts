/** A price on a button is red while the player can't pay it. */
export const priceColour = (isEnough: boolean): string => (isEnough ? '#ffffff' : '#ff8a78');
