// The phone's script engine has no plural rules of its own.
import 'intl-pluralrules';
