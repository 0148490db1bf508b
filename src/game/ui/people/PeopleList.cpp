/*
 * The list's code is a template and stands in its header.
 */
#include "game/ui/people/PeopleList.h"

COMPONENT(PeopleList);
