/** What students call the primers' subjects beside the names that the app's catalogs give them. */
export const SUBJECT_NAMES: Record<string, string> = {
  Math: 'Maths, Mathematics, Mathe, Mathematik, Mathématiques, Matematik, Mates, 算数',
  Biology: 'Bio, Biologie, Life science, Life sciences, SVT',
  Chemistry: 'Chem, Chemie, General chemistry, Gen chem',
  Physics: 'Physik, Phys, 物理学',
  English: 'ELA, English language arts, English literature, Englische Literatur, 国語英語',
  History:
    'World history, European history, Histoire mondiale, Weltgeschichte, Historia universal, Historia mundial, История мира, 世界史, 世界历史, 世界歷史',
  Geography: 'Geo, Geographie, Erdkunde, Human geography, Physical geography',
  Languages:
    'Linguistics, Foreign languages, Fremdsprachen, Sprachwissenschaft, Linguistik, Linguistique, Lingüística, Linguistica, Lengua, Лингвистика, 言語学, 语言学',
  'Computer Science': 'CS, Computing, Computer studies, Compsci, Comp sci, Informatics, Computerwissenschaft, NSI',
  Economics: 'Econ, VWL, Volkswirtschaftslehre, Volkswirtschaft, Economic theory',
  Business:
    'Business studies, Business administration, Betriebswirtschaftslehre, Betriebswirtschaft, Administración de empresas',
  Psychology: 'Psych, Psycho, Psychologie',
  Sociology: 'Soziologie',
  Music: 'Music theory, Musiktheorie, Théorie musicale, Solfège, Teoría musical, Solfeggio',
  Medicine: 'Humanmedizin, Medical school, Medical terminology',
  Nursing: 'NCLEX, NCLEX RN, Nursing school, Krankenpflege',
  Law: 'Rechtswissenschaft, Rechtswissenschaften, Legal studies, Law school',
  Accounting: 'Bookkeeping, Financial accounting, Buchhaltung, Rechnungswesen, Comptabilité, Contabilidad',
  Pharmacy: 'Pharmacology, Pharmakologie, Pharmacologie, Farmacología, Farmacologia',
  Education: 'Pedagogy, Teacher training, Erziehungswissenschaft, Pédagogie, Pedagogía',
};

/** What students call some of a primer's sections. The others are no subject of their own. */
export const SECTION_NAMES: Record<string, string> = {
  Algebra: 'Algebra, Algèbre, Álgebra, Linear algebra basics, Алгебра, 代数, 代數, 대수학, الجبر',
  Geometry: 'Geometry, Geometrie, Géométrie, Geometría, Geometria, Геометрия, 几何, 幾何, 기하학, الهندسة',
  Statistics:
    'Statistics, Stats, Statistik, Statistique, Statistiques, Estadística, Estatística, Statistica, Probability, Probability and statistics, Статистика, 统计学, 統計, 統計学, 통계학, الإحصاء',
  Calculus:
    'Calculus, Calc, Differentialrechnung, Analysis, Cálculo, Calcolo, Analyse mathématique, 微积分, 微積分, 미적분, 미적분학, حساب التفاضل والتكامل',
  Cells:
    'Cells, Cell biology, Cell structure, Zellbiologie, Zellen, Zelle, Biologie cellulaire, Biología celular, Biologia celular, Biologia cellulare, La cellule, La célula, La cellula, 细胞, 細胞',
  Inheritance:
    'Genetics, Heredity, Inheritance, Genetik, Vererbung, Génétique, Genética, Genetica, Genetyka, Генетика, 遗传学, 遺伝, 유전학, علم الوراثة',
  Bonds:
    'Chemical bonding, Chemical bonds, Chemische Bindung, Chemische Bindungen, Liaisons chimiques, Enlaces químicos',
  Atoms: 'Atoms, Atomic structure, Atombau, Structure of the atom',
  Motion: 'Kinematics, Motion, Kinematik, Cinématique, Cinemática, Cinematica, Кинематика',
  Waves: 'Waves, Wellen, Ondes, Ondas, Onde',
  Electricity:
    'Electricity, Elektrizität, Elektrizitätslehre, Électricité, Electricidad, Eletricidade, Elettricità, Электричество, 电学, 電気',
  Markets:
    'Microeconomics, Micro, Mikroökonomie, Microéconomie, Microeconomía, Microeconomia, Микроэкономика, 微观经济学, ミクロ経済学, Supply and demand, Angebot und Nachfrage, Offre et demande, Oferta y demanda, Oferta e demanda',
  'The whole economy':
    'Macroeconomics, Macro, Makroökonomie, Macroéconomie, Macroeconomía, Macroeconomia, Макроэкономика, 宏观经济学, マクロ経済学',
  'The world wars':
    'World wars, World war, WW1, WW2, WWI, WWII, First World War, Second World War, Weltkrieg, Weltkriege, Erster Weltkrieg, Zweiter Weltkrieg, Première Guerre mondiale, Seconde Guerre mondiale, Deuxième Guerre mondiale, Primera Guerra Mundial, Segunda Guerra Mundial, Primeira Guerra Mundial, Prima guerra mondiale, Seconda guerra mondiale, Вторая мировая война, Первая мировая война, 第二次世界大战, 第二次世界大戦, 第一次世界大战, 第一次世界大戦',
  'Figures of speech':
    'Figures of speech, Literary devices, Rhetorical devices, Stilmittel, Figures de style, Figuras retóricas, Figure retoriche',
  'Criminal law':
    'Criminal law, Strafrecht, Droit pénal, Derecho penal, Direito penal, Diritto penale, Уголовное право, 刑法',
  Data: 'Data structures, Datenstrukturen, Structures de données, Estructuras de datos',
  Algorithms: 'Algorithms, Algorithmen, Algorithmes, Algoritmos, Algoritmi, Алгоритмы, 算法, アルゴリズム',
  'Marketing and strategy': 'Marketing, Маркетинг, マーケティング, 市场营销',
  Numbers: 'Numbers, Arithmetic, Arithmetik, Arithmétique, Aritmética',
  'Forces and energy':
    "Forces, Dynamics, Newton's laws, Newtons laws, Laws of motion, Newtonsche Gesetze, Lois de Newton, Leyes de Newton",
  'Evolution and ecology': 'Evolution, Ecology, Ökologie, Écologie, Ecología, Ecologia, Evolución, Évolution',
  Reactions: 'Chemical reactions, Chemische Reaktionen, Réactions chimiques, Reacciones químicas',
  Grammar: 'Grammar, Grammatik, Grammaire, Gramática',
  'Stories and poems': 'Poetry, Poems, Short stories',
  Essays: 'Essays, Essay, Essay writing, Writing essays',
  Harmony: 'Harmony, Harmonielehre, Harmonie, Armonía, Armonia',
};
