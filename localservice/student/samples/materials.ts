// The notes behind the sample sets.

export const CELL_BIOLOGY = `# Organelles
Mitochondrion: The organelle that makes most of a cell's ATP by oxidative phosphorylation.
Ribosome: A complex of RNA and protein that translates messenger RNA into a polypeptide.
Golgi apparatus: A stack of membranes that modifies, sorts and ships proteins.
Lysosome: An acidic vesicle whose enzymes break down worn-out parts of the cell.
# Membrane transport
Osmosis: The net movement of water across a membrane towards the higher solute concentration.
Active transport: Moving a substance against its gradient at the cost of energy.
Endocytosis: Taking in material by folding the membrane around it.
# Cell division
Interphase: The part of the cell cycle in which the cell grows and copies its DNA.
Metaphase: The stage of mitosis in which the chromosomes line up at the equator.
Cytokinesis: The division of the cytoplasm into two daughter cells.`;

export const SPANISH_VERBS = `# Preterite
fui: I went, or I was (ir, ser).
tuve: I had (tener).
hice: I did, or I made (hacer).
dije: I said (decir).
# Future
podré: I will be able to (poder).
saldré: I will go out (salir).
sabré: I will know (saber).
vendré: I will come (venir).`;

export const FRENCH_REVOLUTION = `# 1789
Estates-General: The assembly of clergy, nobility and commoners that met at Versailles in May 1789.
Tennis Court Oath: The deputies' vow not to part before France had a constitution.
Bastille: The Paris fortress and prison that was stormed on 14 July 1789.
# The Republic
Jacobins: The radical political club that was led by Robespierre.
The Terror: The mass arrests and executions of 1793 and 1794.
Directory: The five-man government that ruled from 1795 to 1799.`;

export const ORGANIC_CHEMISTRY = `# Substitution
Nucleophile: A species that gives an electron pair to form a new bond.
Leaving group: The fragment that departs with the electrons of the broken bond.
SN2 reaction: A one-step substitution that inverts the configuration at the carbon.
Carbocation: The positively charged intermediate of an SN1 reaction.`;

export const LINEAR_ALGEBRA = `# Eigenvalues
Eigenvector: A non-zero vector that a linear map only scales.
Eigenvalue: The factor $\\lambda$ in $Av = \\lambda v$.
Characteristic polynomial: The polynomial $\\det(A - \\lambda I)$.
Trace: The sum of the diagonal entries of a square matrix.`;

export const MEMORY = `# Memory systems
Working memory: The small store that holds information while it is being used.
Episodic memory: Memory of events that one has lived through.
Semantic memory: Memory of facts and meanings, apart from when they were learnt.
# Learning
Spacing effect: Practice that is spread over time is remembered better than cramming.
Testing effect: Recalling something strengthens it more than reading it again.
Chunking: Grouping single items into larger units that have a meaning.`;

export const SUPPLY_AND_DEMAND = `# Le marché
Prix d'équilibre: Le prix auquel la quantité offerte égale la quantité demandée.
Élasticité-prix: La sensibilité de la demande à une variation du prix.
Surplus du consommateur: L'écart entre le prix qu'un acheteur accepterait et celui qu'il paie.
Coût marginal: Le coût de production d'une unité supplémentaire.
Externalité: Un effet sur un tiers dont le prix ne tient pas compte.`;

export const MONETARY_POLICY = `# La monnaie
Inflation: Une hausse générale et durable des prix.
Taux directeur: Le taux auquel la banque centrale prête aux banques commerciales.
Masse monétaire: La quantité de monnaie en circulation dans une économie.
Déflation: Une baisse générale et durable des prix.`;

export const WORLD_TRADE = `# Les échanges
Avantage comparatif: La capacité de produire un bien à un coût d'opportunité plus faible.
Droit de douane: Une taxe prélevée sur un bien importé.
Quota: Une limite à la quantité d'un bien que l'on peut importer.
Balance commerciale: La différence entre les exportations et les importations de biens.`;

export const CONTRACT_LAW = `# Formation
Offer: A statement of terms on which a party is willing to be bound.
Acceptance: Unqualified agreement to the terms of an offer.
Consideration: Something of value that each party gives in return for the other's promise.
Invitation to treat: A request for offers, such as goods on display in a shop.`;

export const HEART = `# The heart
Sinoatrial node: The patch of the right atrium that sets the heart's pace.
Mitral valve: The valve between the left atrium and the left ventricle.
Systole: The phase in which the ventricles contract and eject blood.
Stroke volume: The amount of blood that a ventricle ejects in one beat.`;

export const STATISTICS = `# Hypothesis tests
Null hypothesis: The claim of no effect, which a test tries to reject.
p-value: The probability, if the null hypothesis holds, of a result at least as extreme as the one seen.
Type I error: Rejecting a null hypothesis that is true.
Power: The probability of rejecting a null hypothesis that is false.`;
