/*
 * Writes a zip archive with given names, contents and Unix modes through libzip.
 */
#pragma once
#include <gtest/gtest.h>
#include <zip.h>

#include <string>
#include <vector>

// Archives as others might send them, for tests.
struct ZipEntry {
    std::string name, content;
    unsigned mode = 0100644;
};

inline void writeZip(const std::string& file, const std::vector<ZipEntry>& entries) {
    zip_t* const zip = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const ZipEntry& entry : entries) {
        // libzip does not copy this buffer and reads it in zip_close, so the entries must live
        // until then.
        zip_source_t* const source = zip_source_buffer(zip, entry.content.data(), entry.content.size(), 0);
        const zip_int64_t place = zip_file_add(zip, entry.name.c_str(), source, 0);
        // Unix modes stand in the upper 16 bits of the attributes.
        zip_file_set_external_attributes(zip, static_cast<zip_uint64_t>(place), 0, ZIP_OPSYS_UNIX,
                                         entry.mode << 16);
    }
    ASSERT_EQ(zip_close(zip), 0);
}
