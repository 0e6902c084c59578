#include <stdint.h>
#include <sys/mman.h>

/* At startup, the program fills ten megabytes of new memory with its data. Linux provides memory in small pages, each of which takes
   time, unless large pages are requested. These must be aligned to two megabytes, so the data is aligned likewise. */
__asm__(
    ".pushsection .hydrated, \"aw\", %nobits\n"
    ".balign 0x200000\n"
    "end_of_data: .skip 1\n"
    ".popsection\n");

extern char __bss_start, end_of_data;

__attribute__((constructor)) static void use_large_pages(void)
{
    const uintptr_t page = 0x200000;
    uintptr_t from = ((uintptr_t)&__bss_start + page - 1) & -page, to = (uintptr_t)&end_of_data;
    if (from < to) madvise((void *)from, to - from, MADV_HUGEPAGE);
}
