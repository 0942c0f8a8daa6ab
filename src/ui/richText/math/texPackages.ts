import 'mathjax-full/js/input/tex/action/ActionConfiguration';
import 'mathjax-full/js/input/tex/ams/AmsConfiguration';
import 'mathjax-full/js/input/tex/amscd/AmsCdConfiguration';
import 'mathjax-full/js/input/tex/bbox/BboxConfiguration';
import 'mathjax-full/js/input/tex/boldsymbol/BoldsymbolConfiguration';
import 'mathjax-full/js/input/tex/braket/BraketConfiguration';
import 'mathjax-full/js/input/tex/bussproofs/BussproofsConfiguration';
import 'mathjax-full/js/input/tex/cancel/CancelConfiguration';
import 'mathjax-full/js/input/tex/cases/CasesConfiguration';
import 'mathjax-full/js/input/tex/centernot/CenternotConfiguration';
import 'mathjax-full/js/input/tex/color/ColorConfiguration';
import 'mathjax-full/js/input/tex/colortbl/ColortblConfiguration';
import 'mathjax-full/js/input/tex/empheq/EmpheqConfiguration';
import 'mathjax-full/js/input/tex/enclose/EncloseConfiguration';
import 'mathjax-full/js/input/tex/extpfeil/ExtpfeilConfiguration';
import 'mathjax-full/js/input/tex/gensymb/GensymbConfiguration';
import 'mathjax-full/js/input/tex/mathtools/MathtoolsConfiguration';
import 'mathjax-full/js/input/tex/mhchem/MhchemConfiguration';
import 'mathjax-full/js/input/tex/newcommand/NewcommandConfiguration';
import 'mathjax-full/js/input/tex/textcomp/TextcompConfiguration';
import 'mathjax-full/js/input/tex/textmacros/TextMacrosConfiguration';
import 'mathjax-full/js/input/tex/unicode/UnicodeConfiguration';
import 'mathjax-full/js/input/tex/upgreek/UpgreekConfiguration';
import 'mathjax-full/js/input/tex/verb/VerbConfiguration';

/**
 * All extensions that bring commands, except "html": its \href, \style, \class and \cssId would let a stranger's text
 * put links and addresses into the page.
 */
export const TEX_PACKAGES = [
  'base',
  'action',
  'ams',
  'amscd',
  'bbox',
  'boldsymbol',
  'braket',
  'bussproofs',
  'cancel',
  'cases',
  'centernot',
  'color',
  'colortbl',
  'empheq',
  'enclose',
  'extpfeil',
  'gensymb',
  'mathtools',
  'mhchem',
  'newcommand',
  'textcomp',
  'textmacros',
  'unicode',
  'upgreek',
  'verb',
];
