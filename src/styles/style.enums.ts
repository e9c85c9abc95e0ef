/** Theme colours that components take. The design tokens of the same names say how each looks. */
export enum ColorEnum {
  primary = 'primary',
  secondary = 'secondary',
  success = 'success',
  danger = 'danger',
  info = 'info',
  warning = 'warning',
  light = 'light',
  transparent = 'transparent',
}

export enum LayoutEnum {
  mobile = 'mobile',
  desktop = 'desktop',
}

/** Backdrop classes of desktop dialogs. */
export enum BackdropStyleEnum {
  style1 = 'backdrop-style-1',
  style2 = 'backdrop-style-2',
}

/** Window classes of desktop dialogs. */
export enum ModalStyleEnum {
  style1 = 'modal-style-1',
  style2 = 'modal-style-2',
}
