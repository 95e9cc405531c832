/*
 * Builds the form for creating a role: a choice of two figures, a name field with a dice button
 * and a confirm button. The figures are toggles under one group, and the rest of the form is
 * stacked around them at a fixed height. The confirm button has an icon and a label without
 * content, to be filled at run time.
 */
import { below, Toggle, ToggleGroup, use } from '../../../../engine';
import { LoginCreateRoleView } from '../../../../src/features/start/login/LoginCreateRoleView';
import {
  button,
  column,
  i18n,
  iconButton,
  label,
  line,
  plate,
  sprite,
  type Text,
  textField,
  title,
} from '../../kit';

const width = 520;

/**
 * The toggle finds its `mark` by name. That plate is as large as the card, so it has to come
 * before the icon and the label, or it would cover them.
 */
const figure = (picture: string, text: Text) =>
  plate(
    'cell',
    { size: [176, 186], with: use(Toggle, { _mark: below('mark') }) },
    {
      mark: plate('card4', { size: [176, 186] }),
      icon: sprite(picture, { size: [112, 112], at: [0, 16] }),
      label: title(24, { text, at: [0, -62], width: 160 }),
    },
  );

/**
 * The name row fits the width of 520: a field of 400, a gap of 16 and a dice button of 84 take
 * 500.
 */
export default column(
  { size: [width, 490], gap: 26, fixed: true, with: LoginCreateRoleView },
  {
    heading: label(28, { text: i18n('UI_ROLE_HEADING'), width }),
    sexes: line(
      { gap: 30, height: 186, with: ToggleGroup },
      {
        maleTog: figure('ui/atlas/login/boy', i18n('UI_ROLE_MALE')),
        femaleTog: figure('ui/atlas/login/girl', i18n('UI_ROLE_FEMALE')),
      },
    ),
    name: line(
      { gap: 16, height: 84 },
      {
        editBox: textField({
          size: [400, 76],
          placeholder: i18n('UI_CREATE_ROLE_TITLE'),
          maxLength: 16,
        }),
        roll: iconButton('ui/atlas/login/dice', { size: [84, 84], click: 'randomName' }),
      },
    ),
    confirmNode: button(
      'green',
      { size: [300, 100], click: 'confirm' },
      {
        content: line(
          { gap: 12, height: 60 },
          { assetIcon: sprite('', { size: [52, 52] }), label: title(32) },
        ),
      },
    ),
  },
);
